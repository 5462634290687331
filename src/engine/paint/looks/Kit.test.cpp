/*
 * Tries the ready-made controls, windows and cards in a headless game. A test spawns one, changes
 * its state or plays the input, lets frames pass and then checks what the looks made of it. Looks
 * are asked only while a picture is drawn, so tests of colours and fills draw pictures, while
 * those of layout and events can do with frames alone.
 */
#include "engine/animation/Animator.h"
#include "engine/data/ColorNames.h"
#include "engine/paint/InterfacePass.h"
#include "engine/paint/looks/CardLook.h"
#include "engine/render/Renderer.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/controls/Button.h"
#include "engine/ui/controls/DropDown.h"
#include "engine/ui/controls/Toggle.h"
#include "platform/audio/RecordingAudio.h"
#include "testing/HeadlessGame.h"

#include <doctest/doctest.h>

namespace {

// The canvas is built by the game it inherits from, which is complete by the time the member is
// initialized.
struct Page : HeadlessGame {
    Ref<Node> canvas = Build(R"({ "Canvas": {} })");

    // Draws after every frame, because a Follower that is not asked for more than 2 frames jumps
    // to its goal.
    void Pictures(int count) {
        for (int i = 0; i < count; ++i) {
            Frames();
            The<Renderer>().Draw();
        }
    }
};

} // namespace

TEST_CASE("every kind of window reports once that it opened and once that it closed, also in a pause") {
    for (const char* kind : {"ui/Window", "ui/WindowResult", "ui/WindowDefeat"}) {
        CAPTURE(kind);
        Page page;
        // Scaled time stands still, so the windows pass only if they move in unscaled time.
        The<Clock>().timeScale = 0;
        const auto animator = page.Spawn(kind, page.canvas)->Get<Animator>();
        std::vector<std::string> heard;
        animator->onEvent.Add(page, [&](const std::string& event) { heard.push_back(event); });
        animator->SetTrigger("Open");
        page.Seconds(1);
        // The opening has to end at full size.
        CHECK(animator->GetNode().LocalScale().x == doctest::Approx(1));
        animator->SetTrigger("Close");
        page.Seconds(1);
        // Compares the whole list, so a missing, repeated or swapped event fails.
        CHECK(heard == std::vector<std::string>{"opened", "closed"});
    }
}

TEST_CASE_FIXTURE(Page,
                  "a button that cannot be used is grey and knocks; it gets its colour and its click back") {
    const auto node = Spawn("ui/Button", canvas);
    const auto button = node->Get<Button>();
    // Taken before the button is disabled, to compare with at the end.
    const Color own = node->Get<Box>()->Look().top;

    button->interactable = false;
    button->Click();
    // ButtonLook changes the box's style while drawing, so the colour cannot be checked before
    // this.
    Pictures(5);
    CHECK(node->Get<Box>()->Look().top == The<BoxStyles>().Get("grey").top);
    CHECK(The<RecordingAudio>().Count("refused") == 1);
    // A refused click must not be heard as a click too.
    CHECK(The<RecordingAudio>().Count("click") == 0);

    button->interactable = true;
    button->Click();
    Pictures(5);
    // The override has to be gone again, not just replaced by another style.
    CHECK(node->Get<Box>()->Look().top == own);
    CHECK(The<RecordingAudio>().Count("click") == 1);
}

// The three places leave room mostly below, on both sides and mostly above, which tries both
// directions of DropDownLook.
TEST_CASE_FIXTURE(Page, "the list of a drop-down stays on the screen") {
    for (const Anchor place : {Anchor::Top, Anchor::Center, Anchor::Bottom}) {
        const OwnNode node = Spawn("ui/DropDown", canvas);
        RectTransform::Of(*node).SetAnchor(place);
        const auto dropDown = node->Get<DropDown>();
        // Many rows, so that the list's height is limited rather than set by its content.
        dropDown->SetOptions(std::vector<std::string>(30, "Oak"));
        dropDown->Open();
        // The list is placed in LateUpdate, so a frame without a picture is enough.
        Frames();
        const Rect list = RectTransform::Of(*dropDown->list).ScreenRect();
        CHECK(list.min.y >= 0);
        CHECK(list.max.y <= 1920);
        // Keeps a list that was squeezed to almost nothing from passing.
        CHECK(list.Size().y > 400);
    }
}

TEST_CASE_FIXTURE(Page, "the figure of a card gets its colour up to the level of the sky behind it") {
    const auto card = Spawn("ui/Card", canvas)->Get<CardLook>();
    card->progress = 0.6f;
    Pictures(1);
    // The upper edge of the filled part on the screen, for a box and an image alike.
    const auto surface = [](Fillable& part) { return part.FilledPart(part.GetRect().ScreenRect()).min.y; };
    CHECK(card->sky->fill == doctest::Approx(0.6f));
    // Compares edges and not fills, as figure and sky cover different stretches of the screen.
    CHECK(surface(*card->picture) == doctest::Approx(surface(*card->sky)));
    CHECK(card->gold->color.a == 0);
    // Neither full nor affordable, so the price is shown as lacking.
    CHECK(card->price->color == Colors::lack);
    // This alone must change the price's colour, with the progress still at 0.6.
    card->affordable = true;
    Pictures(1);
    CHECK(card->price->color == Colors::paper);

    card->progress = 1;
    // The gold frame fades in with the rise, which needs several pictures. A Follower ends exactly
    // on its goal, so the alpha can be compared with 1.
    Pictures(20);
    CHECK(card->picture->fill == 1);
    CHECK(card->gold->color.a == 1);
}

TEST_CASE("the battle's interface takes few draw calls") {
    HeadlessGame game;
    // Coarse steps: the ten seconds below take about a hundred frames.
    game.step = 0.1;
    The<Scene>().Load("battle");
    game.Seconds(10);
    // The counter is reset before each picture, so only the second counts, and work done once for
    // the first is left out.
    for (int picture = 0; picture < 2; ++picture) {
        game.Frames();
        The<Graphics>().drawCalls = 0;
        The<InterfacePass>().Draw(The<Graphics>().MakeTarget({1080, 1920})->Whole());
    }
    // Without this, an interface that draws nothing would pass.
    CHECK(The<Graphics>().drawCalls > 0);
    CHECK(The<Graphics>().drawCalls <= 25);
}

TEST_CASE("every page of the gallery can be drawn, and its tab grows wider") {
    HeadlessGame game;
    The<Scene>().Load("gallery");
    const auto tabs = Canvas::Named("Canvas")->GetNode().Find("Tabs")->GetAllInChildren<Toggle>();
    for (const auto& tab : tabs) {
        tab->Click();
        // Gives the tab time to reach its full width before it is measured.
        game.Seconds(0.3);
        The<Renderer>().Draw();
        // Whatever the chosen tab leaves of the page's 1080 is shared evenly by the others. With
        // five tabs that is 296 + 4 × 196 = 1080.
        const float chosen = tab->GetRect().Size().x, other = (1080 - chosen) / float(tabs.size() - 1);
        CHECK(chosen / other == doctest::Approx(296. / 196).epsilon(0.01));
    }
}

TEST_CASE_FIXTURE(Page,
                  "an open drop-down marks the chosen row faintly, and the one under the finger fully") {
    const auto dropDown = Spawn("ui/DropDown", canvas)->Get<DropDown>();
    dropDown->SetOptions({"Oak", "Ash", "Elm"});
    dropDown->Open();
    // Lets the rows settle before one is touched.
    Pictures(20);
    const auto rows = dropDown->list->GetAllInChildren<Toggle>();
    REQUIRE(rows.size() == 3);
    // The finger stays down, so the last row is pressed but not yet chosen.
    FingerDown(rows[2]->GetNode());
    Pictures(1);
    const auto alpha = [&](int row) { return rows[row]->GetNode().Get<Box>()->color.a; };
    // No option was picked, so the first row is expected to be the chosen one.
    CHECK(alpha(0) == 0.5f);
    CHECK(alpha(1) == 0);
    CHECK(alpha(2) == 1);
}
