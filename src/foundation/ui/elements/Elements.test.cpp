/*
 * Tests the small helpers that sit on interface nodes: patterned texts, tags for the tester,
 * sounds, scaling, animated labels and fixed sibling order. Each case builds its nodes from JSON,
 * runs the frames that they need, and reads the visible result. The cases on text pin down when a
 * label is rewritten and when it is left alone.
 */
#include "engine/Display.h"
#include "engine/paint/Label.h"
#include "engine/ui/Canvas.h"
#include "foundation/spare/ui/ExtensioElemetsUI.h"
#include "foundation/ui/elements/UIElementsPool.h"
#include "foundation/ui/forms/CanvasUtility.h"
#include "platform/audio/RecordingAudio.h"
#include "testing/HeadlessGame.h"

#include <doctest/doctest.h>

TEST_CASE("a pattern is filled with values, the first 0 among them") {
    HeadlessGame game;
    const auto text =
        game.Build(R"({"Label": {"literal": "as authored"}, "TextExtended": {"defaultText": "{0}/{1}"}})")
            ->Get<TextExtended>();
    const auto shown = [&] { return text->Text()->Text(); };
    game.Frames();
    CHECK(shown() == "as authored");

    // No pair is remembered yet, so even 0 counts as new and replaces the authored text.
    text->AddValue(0);
    CHECK(shown() == "0/0");
    text->AddValue(3, 8, false);
    // A single number keeps the second of the last pair, so 3/8 becomes 5/8.
    text->AddValue(5);
    CHECK(shown() == "5/8");
    text->AddValue("Common.Yes", "Unknown", true);
    CHECK(shown() == "Yes/Unknown");
    // The same pair as before the texts. It is written again because the texts made the component
    // forget its numbers.
    text->AddValue(5, 8, false);
    CHECK(shown() == "5/8");

    ExtensioElemetsUI::LerpNumberChange(*text, 0, 100, 1);
    game.Seconds(1.1);
    CHECK(shown() == "100/8");
}

TEST_CASE("a pattern of keys is localized once, and a key without a text is refused") {
    HeadlessGame game;
    game.Data("texts/English/sample.json", R"({"Sample.Version": "Version {0}"})");
    const auto text =
        game.Build(
                R"({"Label": {}, "TextExtended": {"defaultText": "Common.Ok^Sample.Version", "localize": true}})")
            ->Get<TextExtended>();
    text->AddValue("7");
    // The pattern names two keys joined by "^". Their texts are put together without a gap, and
    // then the value is filled in.
    CHECK(text->Text()->Text() == "OKVersion 7");
    CHECK_THROWS(game.Build(R"({"TextExtended": {"defaultText": "Nothing", "localize": true}})"));
}

TEST_CASE("a pattern and values that are keys follow a change of language") {
    HeadlessGame game;
    game.Data("texts/English/sample.json", R"({"Sample.Answer": "Answer: {0}"})");
    game.Data("texts/Russian/sample.json", R"({"Sample.Answer": "Ответ: {0}"})");
    const auto text =
        game.Build(R"({"Label": {}, "TextExtended": {"defaultText": "Sample.Answer", "localize": true}})")
            ->Get<TextExtended>();
    // The flag marks the value itself as a key, so it is translated along with the pattern.
    text->AddValue("Common.Yes", true);
    The<Localization>().SetLanguage("Russian");
    CHECK(text->Text()->Text() == "Ответ: Да");

    // A number has nothing to translate: only the pattern around it changes with the language.
    text->AddValue(7);
    The<Localization>().SetLanguage("English");
    CHECK(text->Text()->Text() == "Answer: 7");

    // The label no longer shows what the component wrote last, so the change of language must not
    // touch it.
    text->Text()->SetText("by another hand");
    The<Localization>().SetLanguage("Russian");
    CHECK(text->Text()->Text() == "by another hand");
}

TEST_CASE("tagged controls are found only for the tester") {
    HeadlessGame game;
    auto& pool = The<UIElementsPool>();
    const auto tagged = R"({"Button": {}, "ButtonInfo": {"tag": "Fight"}})";
    // Built before the pool is switched on, so it never enters the collection.
    const auto early = game.Build(tagged);
    CHECK(pool.collection.empty());

    pool.integrationTest = true;
    const auto node = game.Build(tagged);
    CHECK(pool.Get<ButtonInfo>("Fight")->button == node->Get<Button>());
    // The tag alone is not enough: the type asked for must match too.
    CHECK(!pool.Get<ToggleInfo>("Fight"));
    node->Destroy();
    CHECK(pool.collection.empty());

    early->Destroy();
    const auto shown = game.Build(tagged);
    // An inactive control is in the pool as well, but an active one goes before it, even if made
    // earlier.
    const auto neverShown = game.Build(R"({"active": false, "Button": {}, "ButtonInfo": {"tag": "Fight"}})");
    CHECK(pool.Latest<ButtonInfo>("Fight")->button == shown->Get<Button>());
    shown->SetActive(false);
    CHECK(pool.Latest<ButtonInfo>("Fight")->button == neverShown->Get<Button>());
}

TEST_CASE("a toggle without a sound for off plays the one for on") {
    HeadlessGame game;
    const auto toggle = game.Build(R"({"Toggle": {"isOn": true}, "SoundToggle": {"nameAudioItem": "tab"}})");
    // Lets the toggle start while it is on. The single sound counted below shows that starting
    // plays none.
    game.Frames();
    toggle->Get<Toggle>()->SetOn(false);
    game.Frames();
    CHECK(The<RecordingAudio>().Count("tab") == 1);
}

TEST_CASE("scales follow the shape of the screen") {
    HeadlessGame game;
    // Sixteen by nine takes the authored 2, four by three comes to 1.5, and the upright screen
    // stays at 1.
    for (const auto& [screen, scale] :
         {std::pair{Vec2(1080, 1920), 1.f}, {Vec2(2048, 1536), 1.5f}, {Vec2(1920, 1080), 2.f}}) {
        The<Display>().size = screen;
        const auto node = game.Build(R"({"ResizeBasedOnAspectRatio": {"sizeFor16by9": 2}})");
        game.Frames();
        CHECK(node->LocalScale().x == scale);
    }
    // The display still has the 1920 by 1080 of the last round.
    const auto canvas =
        game.Build(R"({"Canvas": {"referenceResolution": [1000, 500]}, "ScaleCanvasAspectRatio": {}})");
    CHECK(canvas->Get<Canvas>()->referenceResolution.x == doctest::Approx(2364.44));
}

TEST_CASE("a label counts, flicks to a colour and back, and grows wider") {
    using namespace ExtensioElemetsUI;
    HeadlessGame game;
    const auto node = game.Build(R"({"size": [100, 40], "Label": {"color": "#0000FF"}, "TextExtended": {}})");
    Label& label = *node->Get<Label>();
    // Equal ends leave nothing to animate, and the text is there at once.
    LerpNumberChange(label, 7, 7, 1, "+{0}");
    CHECK(label.Text() == "+7");

    const Color red{1, 0, 0};
    SUBCASE("from its own colour") {
        LerpColorFlick(label, red, 1);
    }
    // The same flick made through a `TextAdvence`. Both ways must pass the checks that follow.
    SUBCASE("through its pattern, as part of a sequence") {
        const TextAdvence text{node->Get<TextExtended>()};
        text.AddTween(LerpColorFlick(*text.Make, label.color, red, 1), true);
    }
    LerpNumberChange(label, 0, 100, 1, "+{0}");
    LerpProgress(label, 300, 1);
    // Half of the time is the peak of the flick, so the label is fully red here and blue again at
    // the end.
    game.Seconds(0.5);
    CHECK(label.color.ToText() == "#FF0000");
    // Half of the time brings three quarters of the growth: 100 + 0.75 * 200 = 250, so the
    // widening slows towards its end. The tolerance allows for the length of a frame.
    CHECK(label.GetRect().Size().x == doctest::Approx(250).epsilon(0.02));
    game.Seconds(0.6);
    CHECK(label.color.ToText() == "#0000FF");
    CHECK(label.Text() == "+100");
    CHECK(label.GetRect().Size() == Vec2(300, 40));
}

TEST_CASE("a node with a static order keeps its place when others come before it") {
    HeadlessGame game;
    const auto page = game.Build(R"({"children": [{}, {"name": "Veil", "StaticOrder": {"index": 1}}]})");
    // Pushes the veil from index 1 to 2, and the next frames bring it back.
    game.Build("{}", page)->SetSiblingIndex(0);
    game.Frames();
    CHECK(page->Child(1)->name == "Veil");
}

TEST_CASE("a part of the main canvas is found by its type, and measured in pixels") {
    HeadlessGame game;
    // Without a canvas the answer is null.
    CHECK(!ScreenHelper::GetBind<Label>());
    The<Display>().size = {540, 960};
    game.Build(R"({"name": "Canvas", "Canvas": {}, "children": [{"size": [200, 80], "Label": {}}]})");
    game.Frames();
    const Rect seen = CanvasUtility::RectTransformToScreenSpace(ScreenHelper::GetBind<Label>()->GetRect());
    // The canvas is drawn at half scale on this display, so 200 by 80 units cover 100 by 40 pixels
    // around the middle of the screen.
    CHECK(seen.Size() == Vec2(100, 40));
    CHECK(seen.Center() == Vec2(270, 480));
}
