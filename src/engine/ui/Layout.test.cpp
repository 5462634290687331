/*
 * Builds nodes from JSON and compares their places, in whole pixels, on a headless screen that is
 * 1080 by 1920 unless a test changes it. Most checks follow a change directly, without a frame
 * between them, so they also prove that asking for a rectangle settles the layout. Prose takes the
 * part of a text whose height can be worked out by hand.
 */
#include "engine/Display.h"
#include "engine/ui/Graphic.h"
#include "engine/ui/UiWalk.h"
#include "engine/ui/layout/Share.h"
#include "testing/HeadlessGame.h"

#include <doctest/doctest.h>

namespace {

/// Wraps as a text does: 40 high for every line that its length needs.
class Prose : public Graphic {
public:
    float length = 0;
    // Counts the calls of HeightFor, so that a test can tell whether a layout was worked out at
    // all.
    int measurings = 0;

    void Fields(FieldVisitor& v) override;
    void SetLength(float next) {
        length = next;
        Reflow();
    }
    float WishedWidth() override { return length; }
    float LeastWidth() override { return std::min(length, 100.f); }
    float HeightFor(float width) override {
        ++measurings;
        // A length of 900 at a width of 400 gives 2.25 lines, rounded up to 3, so 120.
        return 40 * std::ceil(length / width);
    }
};
COMPONENT(Prose, length)

struct Page : HeadlessGame {
    Ref<Node> canvas = Build(R"({"name": "Canvas", "Canvas": {}})");

    Ref<Node> Put(const std::string& json) { return Build(json, canvas); }
    /// Left, top, width and height in whole pixels.
    std::string Place(const std::string& name) const {
        const Rect rect = RectTransform::Of(*canvas->FindBelow(name)).ScreenRect();
        return fmt::format("{} {} {} {}", Math::RoundToInt(rect.min.x), Math::RoundToInt(rect.min.y),
                           Math::RoundToInt(rect.Size().x), Math::RoundToInt(rect.Size().y));
    }
};

} // namespace

TEST_CASE_FIXTURE(Page, "a rectangle hangs on its anchor") {
    // The margins leave 1080 - 1 - 3 = 1076 by 1920 - 2 - 4 = 1914, and the pivot there shifts
    // nothing. The Prose of 500 is held to 200, wraps into 3 lines and starts at 960 - 60 = 900.
    // With neither anchor nor content, a rectangle fills the page.
    const std::pair<const char*, const char*> cases[] = {
        {R"("at": "top-left", "pos": [10, 20], "size": [100, 50])", "10 20 100 50"},
        {R"("at": "bottom-right", "pos": [-10, 0], "size": [100, 50])", "970 1870 100 50"},
        {R"("at": "top", "pivot": [0.5, 0.5], "size": [100, 50])", "490 -25 100 50"},
        {R"("at": "fill", "margin": [1, 2, 3, 4], "pivot": [0, 1])", "1 2 1076 1914"},
        {R"("at": "fill-bottom", "size": [0, 168])", "0 1752 1080 168"},
        {R"("at": "left", "max": [200, 0], "Prose": {"length": 500})", "0 900 200 120"},
        {R"("size": [100, 50])", "490 935 100 50"},
        {R"("active": true)", "0 0 1080 1920"},
    };
    for (const auto& [keys, place] : cases) {
        CAPTURE(keys);
        const OwnNode node = Put(fmt::format(R"({{"name": "It", {}}})", keys));
        CHECK(Place("It") == place);
    }
}

TEST_CASE_FIXTURE(Page, "the page is scaled to fit, centred, and as high as the screen") {
    Put(R"({"name": "All", "at": "fill", "children": [{"name": "It", "at": "bottom-left", "size": [100, 100]}]})");
    // 1920 units fit into 960 pixels at a scale of 0.5. The page is then 540 wide and starts at
    // (1280 - 540) / 2 = 370.
    The<Display>().size = {1280, 960};
    CHECK(Place("All") == "370 0 540 960");
    The<Display>().size = {540, 1200};
    CHECK(Place("It") == "0 1150 50 50");
    // This plain field gives no notice of its change; the root reads the scale anew whenever it is
    // settled. At a scale of 1, It starts at 1200 - 100 = 1100.
    canvas->Get<Canvas>()->referenceResolution = {540, 960};
    CHECK(Place("It") == "0 1100 100 100");
}

TEST_CASE_FIXTURE(Page, "wrapped text sets the height of its window, at once and after every change") {
    // The padding leaves the text 400, which makes 3 lines, so the window is 50 + 120 + 10 + 100 +
    // 50 = 330 high. Close has its own anchor and adds nothing; Ok is alone and stays 200 wide.
    const auto window =
        Put(R"({"name": "Window", "at": "top", "size": [500, 0], "Column": {"gap": 10, "pad": 50},
        "children": [{"name": "Text", "Prose": {"length": 900}}, {"name": "Ok", "alone": true, "min": [200, 100]},
                     {"name": "Close", "at": "top-right", "size": [88, 88]}]})");
    CHECK(Place("Window") == "290 0 500 330");
    CHECK(Place("Ok") == "440 180 200 100");

    window->Find("Text")->Get<Prose>()->SetLength(100);
    CHECK(Place("Ok") == "440 100 200 100");
    window->Find("Ok")->SetAsFirstSibling();
    CHECK(Place("Text") == "340 160 400 40");
    // Neither a hidden member nor its gap takes room: 50 + 40 + 50 = 140.
    window->Find("Ok")->SetActive(false);
    CHECK(Place("Window") == "290 0 500 140");
    window->Find("Text")->Destroy();
    CHECK(Place("Window") == "290 0 500 100");
}

TEST_CASE("neighbours share their room") {
    using Lengths = std::vector<float>;
    const Claim fixed{100, 100, 100, 0}, text{300, 100, 0, 0};
    CHECK(Share(std::vector{fixed, text}, 900) == Lengths{100, 300});
    CHECK(Share(std::vector{fixed, text, text}, 500) == Lengths{100, 200, 200});
    CHECK(Share(std::vector{fixed, text}, 150) == Lengths{100, 50});

    const Claim brief{50, 50, 0, 1}, lengthy{300, 100, 0, 1};
    CHECK(Share(std::vector{brief, fixed, lengthy}, 900) == Lengths{400, 100, 400});
    // The fixed one leaves 400. Halves of 200 would be too little for the 300 that the lengthy one
    // wishes, so the brief one gets the other 100.
    CHECK(Share(std::vector{brief, fixed, lengthy}, 500) == Lengths{100, 100, 300});
}

TEST_CASE_FIXTURE(Page, "rows and grids") {
    // The text grows to 600 - 80 - 20 = 500. It is 40 high in a row of 80, so it starts at 20.
    Put(R"({"at": "top-left", "size": [600, 0], "Row": {"gap": 20}, "children": [
        {"name": "Text", "grow": 1, "Prose": {"length": 100}}, {"name": "Icon", "size": [80, 80]}]})");
    CHECK(Place("Text") == "0 20 500 40");
    CHECK(Place("Icon") == "520 0 80 80");

    const auto grid = Put(R"({"name": "Grid", "at": "fill-top", "Grid": {"cell": [300, 200], "gap": 20}})");
    for (const char* name : {"A", "B", "C", "D"})
        Node::Create(name, grid);
    // Three cells and two gaps take 940 of 1080; a fourth cell would need 1260. The 140 left over
    // are split evenly, so lines start at 70, and D begins the second one.
    CHECK(Place("Grid") == "0 0 1080 420");
    CHECK(Place("C") == "710 0 300 200");
    CHECK(Place("D") == "70 220 300 200");
}

TEST_CASE_FIXTURE(Page, "code moves rectangles as it moves any node, in the frame that makes them") {
    The<Display>().size = {540, 960};
    const auto bar =
        Put(R"({"at": "bottom", "Row": {}, "children": [{"name": "Card", "size": [200, 100]}]})");
    const auto card = bar->Find("Card");
    const auto token = Put(R"({"name": "Token", "at": "top-right", "pivot": 0.5, "size": [20, 20]})");

    // No frame has passed since the card was made, yet its position already counts the row: its
    // middle is at (270, 935).
    token->SetPosition(card->Position());
    Frames();
    CHECK(Place("Token") == "265 930 10 10");

    SUBCASE("a shift stays while the row is arranged anew") {
        // 12 units are 6 pixels at this scale. The copy takes over the offset, and two cards make
        // the row start at 270 - 100 = 170.
        card->SetLocalPosition(card->LocalPosition() + Vec3(0, -12, 0));
        const auto copy = Instantiate(card, bar);
        CHECK(Place("Card") == "170 904 100 50");
        CHECK(Place("Card(Clone)") == "270 904 100 50");
    }
    SUBCASE("out of a row it keeps its place, and back in it falls in") {
        card->SetParent(canvas);
        CHECK(Place("Card") == "220 910 100 50");
        // The way back into the row drops this offset.
        card->SetPosition({10, 10, 0});
        card->SetParent(bar);
        CHECK(Place("Card") == "220 910 100 50");
    }
    SUBCASE("what comes from outside takes the scale of the page") {
        Build(R"({"name": "New", "at": "center", "size": [100, 100]})")->SetParent(canvas);
        CHECK(Place("New") == "245 455 50 50");
    }
}

TEST_CASE_FIXTURE(Page, "nothing is measured while nobody asks") {
    const auto text = Put(R"({"at": "top", "Prose": {"length": 100}})")->Get<Prose>();
    const auto token = Put(R"({"at": "center", "size": [20, 20]})");
    for (int frame = 0; frame < 10; ++frame) {
        text->SetLength(100.f + frame);
        token->SetPosition(Vec3(frame));
        Frames();
    }
    CHECK(text->measurings == 0);
}

TEST_CASE_FIXTURE(Page, "the walk goes from back to front, with fading and masks") {
    Build(R"({"name": "Below", "Canvas": {"order": -1}})");
    Put(R"({"name": "List", "at": "top-left", "size": [100, 100], "Mask": {}, "UiGroup": {"alpha": 0.5}, "children": [
        {"name": "Lifted", "Canvas": {}}, {"name": "Off", "active": false}, {"name": "Row", "UiGroup": {"alpha": 0.5}}]})");
    Put(R"({"name": "Last"})");
    Put(R"({"name": "Sunk", "Canvas": {"order": -1}})");

    std::string seen;
    for (const auto& shown : WalkInterface())
        seen +=
            fmt::format("{}:{}{} ", shown.GetNode().name, shown.alpha, shown.clip.max.x == 100 ? " cut" : "");
    // Sunk lies beneath its own page but still over the page Below. Row fades to 0.5 * 0.5 and is
    // cut, while List is not cut by its own mask. Lifted keeps the fading but loses the cut.
    CHECK(seen == "Below:1 Sunk:1 Canvas:1 List:0.5 Row:0.25 cut Last:1 Lifted:0.5 ");
}
