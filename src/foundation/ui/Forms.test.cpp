/*
 * Drives the forms, bars, loading screens and the story on a headless game with one canvas and one
 * camera. Each case makes its own screen from a template, lets game time pass, and then reads the
 * parts through the binding or presses what a player could reach.
 */
#include "engine/Display.h"
#include "engine/render/Camera.h"
#include "engine/ui/UiGroup.h"
#include "foundation/spare/ui/WindowForm.h"
#include "foundation/ui/progress/LoadingForm.h"
#include "foundation/ui/progress/ProgressBarForm.h"
#include "foundation/ui/story/StorytellerForm.h"
#include "testing/HeadlessGame.h"

#include <doctest/doctest.h>

namespace {

struct Screens : HeadlessGame {
    Ref<Node> canvas = Build(R"({"name": "Canvas", "Canvas": {}})");
    Ref<Node> camera = Build(R"({"Camera": {}, "position": [0, 0, -20]})");

    static Ref<Node> Pattern(const std::string& name) { return The<Templates>().Get(name); }
    // Compares in screen pixels and leaves out depth, since a screen on the canvas need only line
    // up with the point as the camera sees it.
    bool StandsOver(const Ref<Node>& screen, Vec3 point) const {
        return glm::distance(Vec2(screen->Position()), Vec2(Camera::Main()->WorldToScreenPoint(point))) <
               0.01f;
    }
};

} // namespace

TEST_CASE_FIXTURE(Screens, "a form tells of each change of its state, and cannot be shown while it closes") {
    using enum ScreenState;
    auto form = Make<Form>(Pattern("gallery/Dialog"), "Canvas");
    std::vector<ScreenState> states;
    form->OnScreenStateChanged.Add(*this, [&](IForm& changed) { states.push_back(changed.State()); });

    // A new form is hidden already, so this reports nothing, and neither does the second `Show`
    // below.
    form->Hide();
    form->Show();
    form->Show();
    CHECK(CanPress("Yes"));
    form->Toggle();
    form->SetState(Closing);
    // A toggle would show the hidden form, but not in the state `Closing`, so no `Opening` is
    // added to the list. The toggle after `Loading` adds nothing either.
    form->Toggle();
    CHECK(!form->Screen()->ActiveSelf());
    form->SetState(Loading);
    form->Toggle();
    CHECK(states == std::vector{Opening, Hidden, Closing, Loading});

    form.reset();
    // The nodes are counted only after frames have run, which gives their removal time to happen.
    Frames();
    CHECK(canvas->ChildCount() == 0);
    // A missing template gives null, while a missing canvas throws.
    CHECK(!Form::Create(nullptr, "Canvas"));
    CHECK_THROWS_AS(Form::Create(Pattern("gallery/Dialog"), "Nowhere"), Absent);
    // The alpha of 0.1 leaves no trace in the text, which holds red, green and blue only.
    CHECK(Form::ColorToHex(Color::Hex(0x000AFF, 0.1f)) == "000AFF");
}

TEST_CASE_FIXTURE(Screens, "windows and bars stand over their point of the world on a screen of any shape") {
    The<Display>().size = {1280, 720};
    WindowForm window(Pattern("gallery/Popup"), "Canvas");
    window.Show({2, 0, 0});
    // The window stands at the point plus the offset from its template, both in world units.
    CHECK(StandsOver(window.Screen(), Vec3(2, 0, 0) + window.Binding->offset));

    const auto squad = Node::Create("Squad");
    const auto bar = Make<ProgressBarForm>(Pattern("forms/FloatingBar"), squad, Camera::Main(), "Canvas");
    // The bar floats 0.9 above the squad's own position.
    CHECK(StandsOver(bar->Screen(), {0, 0.9f, 0}));
    squad->SetPosition({1, 0, 3});
    // The bar must follow the squad to its new place before the squad goes, because afterwards it
    // stays where it last stood.
    Frames();
    squad->Destroy();
    Frames();
    CHECK(StandsOver(bar->Screen(), {1, 0.9f, 3}));

    // The line is drawn at `scale` times the length, so dividing gives back the units that the
    // setters take.
    const auto width = [&] { return bar->Binding()->line->GetRect().Size().x / bar->Binding()->scale; };
    bar->SetMaxLenght(10);
    // A length beyond the maximum is held at the maximum, so 12 shows as 10. One below zero shows
    // as zero.
    bar->SetCurrentLenght(12);
    CHECK(width() == 10);
    bar->SetMaxLenght(8);
    CHECK(width() == 7);
    bar->SetCurrentLenght(-1);
    CHECK(width() == 0);
}

TEST_CASE_FIXTURE(Screens, "a filling bar completes one change before it begins the next") {
    const auto binding = Spawn("screens/Loading", canvas)->Get<ProgressBarBinding>();
    ProgressBar2D bar(binding);
    std::string done;
    // A new bar stands at 0, so 0 is no change to it.
    CHECK(!bar.IsChangeAmount(0));

    bar.SetCurrentLenght(0.5f, true, 1, [&] { done += "half "; });
    Seconds(0.2);
    // The bar is already on its way to 0.5. Asking for the same goal without animation neither
    // jumps there nor breaks off the running change.
    bar.SetCurrentLenght(0.5f);
    CHECK(binding->line->fill < 0.4f);
    // A different goal ends the running change at once: the fill jumps to 0.5 and the first
    // callback runs, and only then does the way to 1 begin.
    bar.SetCurrentLenght(1, true, 1, [&] { done += "full "; });
    CHECK(binding->line->fill == 0.5f);
    Seconds(1.1);
    // The bar is full, so 2 brings no change and its callback never runs.
    bar.SetCurrentLenght(2, true, 1, [&] { done += "over "; });
    Seconds(1.1);
    CHECK(done == "half full ");
}

TEST_CASE_FIXTURE(Screens, "the first loading screen shows progress, messages and its button") {
    LoadingForm form(Pattern("screens/Loading"), "Canvas", false);
    form.Show();
    form.SetPicture("GameStart");
    form.SetVersion("1.2");
    CHECK(form.Binding->version->Text()->Text() == "1.2");
    // Halves go to the even number: 12.5 becomes 12 and 37.5 becomes 38. The label follows the
    // first argument, not the second.
    for (const auto& [progress, text] : {std::pair{0.f, "0%"}, {0.125f, "12%"}, {0.375f, "38%"}}) {
        form.Progress(progress, progress + 0.1f);
        CHECK(form.Binding->labelPrecent->Text()->Text() == text);
    }

    int tries = 0;
    form.ShowMessage("No way");
    form.ShowAuthButton(*this, [&] { ++tries; });
    // A second request takes the place of the first, so one press counts one try and not two.
    form.ShowAuthButton(*this, [&] { ++tries; });
    Press("Play without signing in");
    CHECK(tries == 1);
}

TEST_CASE_FIXTURE(Screens, "the second loading screen covers the page only while it is open") {
    LoadingForm form(Pattern("screens/Loading2"), "Canvas", true);
    Build(R"({"name": "Fight", "size": 100, "Button": {}})", canvas);
    form.Show();
    form.Open();
    Frames(2);
    CHECK(form.Screen()->Get<UiGroup>()->alpha == 1);

    // The second round proves that a reopened screen blocks the page and has its picture again,
    // after closing had emptied the sprite.
    for (int round = 0; round < 2; ++round) {
        CHECK(!CanPress("Fight"));
        CHECK(!form.Binding->picture->sprite.empty());
        form.Close();
        Seconds(1);
        CHECK(CanPress("Fight"));
        CHECK(form.Binding->picture->sprite.empty());
        form.Open();
        Seconds(1);
    }
}

TEST_CASE_FIXTURE(Screens, "a story") {
    StorytellerForm story(Pattern("screens/Storyteller"), "Canvas");
    const auto parts = story.Binding;
    const auto tells = [&](const char* key) { return parts->textComponent->Text() == Localized(key); };
    story.Play();

    // The fifth line runs from 44 to 55 seconds, so it still stands at 54, and at 56 the story is
    // over and hidden.
    SUBCASE("tells itself, eleven seconds a line") {
        Seconds(54);
        CHECK(tells("Story.Battle2"));
        CHECK(parts->tipForNextButton->ActiveSelf());
        Seconds(2);
        CHECK(story.completed);
        CHECK(!story.Screen()->ActiveSelf());
    }
    SUBCASE("goes on at a tap, but not while the picture changes") {
        Click({540, 1600});
        CHECK(tells("Story.Village1"));
        Seconds(1.5);
        CHECK(parts->imageComponent2->sprite == "views/village");
        Click({540, 1600});
        CHECK(tells("Story.Village2"));
        // The first of these two taps moves on to the map and starts a change of picture. The
        // second falls into that change and is ignored.
        Click({540, 1600});
        Click({540, 1600});
        Seconds(1);
        CHECK(tells("Story.Map"));
        // The two images take turns: the village was in the second, so the map comes into the
        // first and the second is emptied.
        CHECK(parts->imageComponent1->sprite == "views/map");
        CHECK(parts->imageComponent2->sprite.empty());
    }
}
