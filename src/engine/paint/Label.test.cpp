/*
 * Tests labels in headless games: wording and language, sizes, tags, refused templates and labels
 * in the world. Nodes come from small JSON templates, and layout is judged by widths and heights,
 * which also show whether a tag took effect.
 */
#include "engine/paint/Label.h"

#include "engine/data/DataFolder.h"
#include "engine/render/Renderer.h"
#include "testing/HeadlessGame.h"

#include <doctest/doctest.h>

TEST_CASE("a label follows the language with its values, and its row makes room") {
    HeadlessGame game;
    game.Data("texts/English/zoo.json", R"({"Zoo.Cats": "{0} cats"})");
    game.Data("texts/German/zoo.json", R"({"Zoo.Cats": "{0} Samtpfoten"})");
    const auto row =
        game.Build(R"({"at": "center", "Row": {}, "children": [{"Label": {"text": "Zoo.Cats"}}]})");
    const auto label = row->GetInChildren<Label>();
    label->SetKey("Zoo.Cats", 3);
    CHECK(label->Text() == "3 cats");
    const float english = RectTransform::Of(*row).Size().x;

    The<Localization>().SetLanguage("German");
    CHECK(label->Text() == "3 Samtpfoten");
    // The longer word must widen the row by more than 100, which shows that it was laid out again.
    CHECK(RectTransform::Of(*row).Size().x > english + 100);

    // Set as text, the same string is not looked up as a key.
    label->SetText("Zoo.Cats");
    CHECK(label->Text() == "Zoo.Cats");
}

TEST_CASE("running text sets the height of its window") {
    HeadlessGame game;
    const auto window =
        game.Build(R"({"size": [400, 0], "Column": {}, "children": [{"Label": {"wrap": true}}]})");
    const auto label = window->GetInChildren<Label>();
    label->SetText("Short");
    const float line = RectTransform::Of(*window).Size().y;
    label->SetText("The enemy will take twelve flags.");
    // Wrapping comes before shrinking, so two lines of full size make twice the height.
    CHECK(RectTransform::Of(*window).Size().y == doctest::Approx(2 * line));
}

TEST_CASE("a text fits only while its words are whole") {
    HeadlessGame game;
    const auto label =
        game.Build(R"({"size": [200, 400], "Label": {"fontSize": 40, "leastFontSize": 40}})")->Get<Label>();
    // Font size and least size are equal, so nothing can shrink; this text fits by breaking
    // between words.
    label->SetText("Siege of the hill");
    CHECK(label->Fits());
    // A single word wider than 200 has no place to break.
    label->SetText("Belagerungsbanner");
    CHECK_FALSE(label->Fits());
}

TEST_CASE("a name from outside cannot bring tags of its own") {
    HeadlessGame game;
    const auto label = game.Build(R"({"Label": {"literal": "<size=400>Oak"}})")->Get<Label>();
    CHECK(label->HeightFor(2000) > 400);
    label->ShowPlainText("<size=400>Oak");
    CHECK(label->HeightFor(2000) < 50);
}

TEST_CASE("a value is shown as it is, inside the tags of its text") {
    HeadlessGame game;
    game.Data("texts/English/zoo.json", R"({"Zoo.Hello": "<b>{0}</b>"})");
    const auto label = game.Build(R"({"Label": {}})")->Get<Label>();
    label->SetKey("Zoo.Hello", "<size=400>Oak");
    CHECK(label->Text() == "<b><size=400>Oak</b>");
    // Text gives the value back with its tag, yet the height shows that the tag did nothing.
    CHECK(label->HeightFor(2000) < 50);

    std::u32string letters;
    for (const auto& run : RichText::Parse("<b>" + RichText::Escape("</b><lt><") + "</b>", 42).runs) {
        // Bold in each run proves that the escaped closing tag ended nothing.
        CHECK(run.style.bold);
        letters += run.letters;
    }
    // The extra brackets hand doctest a plain bool, so it need not print the strings.
    CHECK((letters == U"</b><lt><"));
}

TEST_CASE("a template that names an unknown text, style, sprite or colour is refused") {
    for (const char* json : {R"({"Label": {"text": "No.Such"}})", R"({"Box": {"style": "nosuch"}})",
                             R"({"Image": {"sprite": "nosuch"}})", R"({"Label": {"color": "nosuch"}})"}) {
        // A new game for each template keeps a refused one from affecting the next.
        HeadlessGame game;
        CHECK_THROWS_AS(game.Build(json), DataError);
    }
}

TEST_CASE("a label in the world is drawn only while it is switched on and before the camera") {
    HeadlessGame game;
    game.Build(R"({"Camera": {}})");
    const auto calls = [] {
        The<Renderer>().Draw();
        return The<Graphics>().drawCalls;
    };
    // The first count is dropped, and the second is what the others are measured against.
    calls();
    const int without = calls();
    const auto node =
        game.Build(R"({"position": [0, 0, 10], "WorldLabel": {"literal": "600", "worldSize": 0.5}})");
    CHECK(calls() == without + 1);
    node->SetActive(false);
    CHECK(calls() == without);
    node->SetActive(true);
    // Behind the camera the depth is negative and fails the near plane test.
    node->SetPosition({0, 0, -10});
    CHECK(calls() == without);
}
