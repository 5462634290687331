/*
 * Loads the bench scenes, presses their buttons by caption and checks what comes of it on the
 * console, in the labels or among the nodes. Simulated time is advanced between presses, so that
 * animations and timers can run. The side tips are the exception: they are pressed in quick
 * succession to have several on their way out together.
 */
#include "debug/screens/FightTipRender.h"
#include "engine/paint/Label.h"
#include "engine/text/Localization.h"
#include "platform/Console.h"
#include "testing/BenchRun.h"
#include "testing/HeadlessGame.h"

#include <doctest/doctest.h>

namespace {

bool Shows(std::string_view piece) {
    return std::ranges::any_of(The<Scene>().GetAll<Label>(),
                               [&](const auto& label) { return Strings::Contains(label->Text(), piece); });
}

} // namespace

TEST_CASE("every button of the screens' benches does what it says") {
    // Each run names a scene, the captions to press in order, and the texts to expect. An empty
    // `Faults` means that it went as listed.
    const BenchRun runs[] = {
        {"TestOrvikLeaderboard", {"Leaderboad", "Changed Position", "Show Attack"}, {"attack"}},
        {"TestOrvikLeaderboard", {"Show Attack", "Cancel"}, {"cancel"}},
        {"TestUpgradeTroopRender",
         {"RewardBox Rank 0", "RewardBox Rank 1", "Start Tutorial", "attack", "attack", "Buy"},
         {"2", "troop1 attack: rank 1, gold 400"}},
    };
    for (const auto& run : runs)
        CHECK(run.Faults() == "");
}

TEST_CASE("each box of the bench can be emptied to its end") {
    HeadlessGame game;
    game.step = 0.1;
    int finished = 0;
    // Hears the "Finish" that the bench logs when a box ends. The count runs on over all three
    // boxes, so after the second it has to be 2.
    const Console::Listener listener([&](const auto& entry) { finished += entry.text == "Finish"; });
    The<Scene>().Load("TestOrvikRewardBox");
    for (int box = 1; const char* caption : {"Wood", "Metal", "Turret"}) {
        game.Press(caption);
        // Clicks the middle of the screen until this box has finished. The limit of 30 makes a box
        // that never ends fail the check instead of looping forever.
        for (int presses = 0; presses < 30 && finished < box; ++presses) {
            game.Click({540, 960});
            game.Seconds(1);
        }
        CHECK(finished == box++);
    }
}

TEST_CASE("the unlock bench shows the next item of each variant") {
    HeadlessGame game;
    game.step = 0.1;
    The<Scene>().Load("TestOrvikItemUnlock");
    for (const auto& [caption, item] :
         {std::pair{"Varian 1", "Wall Level 2"}, {"Varian 2", "Phalange"}, {"Varian 3", "Wall Level 4"}}) {
        game.Press(caption);
        game.Seconds(3);
        CHECK(Shows(item));
    }
    // The progress text of the last variant, which is still open.
    CHECK(Shows("200 / 200"));
    game.Press("Close");
    game.Seconds(1);
    // Closing hides the picture, but the clone itself stays in the scene and can be found.
    CHECK_FALSE(The<Scene>().Find("ProgressUnlockItem(Clone)")->Find("Frame/Picture")->ActiveSelf());
}

TEST_CASE("the tips bench walks through its hints once, and every replaced side tip goes") {
    HeadlessGame game;
    game.step = 0.1;
    The<Scene>().Load("TestFightTutorialv2");
    // Joins the keys of all the tips that are found, so two hints standing together would show up
    // as one longer word.
    const auto shownKeys = [] {
        std::string keys;
        for (const auto& tip : The<Scene>().GetAll<TutorialTipSettings>())
            keys += tip->key;
        return keys;
    };
    game.Press("Show Building Ship");
    game.Press("Start");
    std::string walked = shownKeys();
    for (const char* caption : {"Next", "Next", "Next", "Next", "Next", "Start"}) {
        game.Press(caption);
        // Gives the old hint time to go and the next to appear before the keys are read.
        game.Seconds(2.5);
        walked += " " + shownKeys();
    }
    // The first "Start" shows 1 and four times "Next" leads to 7. The fifth "Next" and the second
    // "Start" change nothing, because the list is used up and this bench leaves its last hint
    // standing.
    CHECK(walked == "1 3 2 6 7 7 7");

    const auto side = The<Scene>().Find("SideTips");
    for (const char* caption : {"Test Tip1", "Test Tip1", "Test Tip2"})
        game.Press(caption);
    // The first two bubbles are still within their two seconds of leaving, so they stand beside
    // the third.
    CHECK(side->ChildCount() == 3);
    // Longer than those two seconds, so that just the newest bubble is left.
    game.Seconds(2.5);
    CHECK(side->ChildCount() == 1);
    CHECK(Shows(Localized("Test2")));
}
