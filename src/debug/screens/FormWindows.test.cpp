/*
 * Runs all the windows at once on a framed game, first for leftovers and then for the look of
 * their texts. The routines are collected unstarted in a vector, moved into tasks, and the tasks
 * keep them going. Dropping the tasks cuts the windows off, and comparing a census from before
 * with one from after shows whether anything stayed.
 */
#include "debug/screens/FormWindows.h"

#include "debug/screens/RewardWindows.h"
#include "engine/Census.h"
#include "engine/paint/TextFaults.h"
#include "player/parts/TroopParametersUtils.h"
#include "testing/FramedGame.h"

#include <doctest/doctest.h>

namespace {

std::vector<Routine> AllWindows(FormWindows& windows) {
    std::vector<Routine> all;
    // These ten share one signature and can be called through a member pointer. `Versus` and
    // `Curtain` take arguments and are added by hand.
    for (const auto window :
         {&FormWindows::Avatars, &FormWindows::Nickname, &FormWindows::DeleteAccount, &FormWindows::Rating,
          &FormWindows::Message, &FormWindows::NewTroop, &FormWindows::MatchOver, &FormWindows::NoMoney,
          &FormWindows::Leaders, &FormWindows::Friends})
        all.push_back((windows.*window)());
    all.push_back(windows.Versus(true));
    all.push_back(windows.Curtain({540, 1500, 0}));
    return all;
}

} // namespace

TEST_CASE("a hundred rounds of all windows, cut off at different moments, leave nothing behind") {
    FramedGame game;
    const auto windows = Make<FormWindows>(game.frame);
    RewardWindows rewards(game.frame->bar);
    const auto round = [&](int frames) {
        auto all = AllWindows(*windows);
        all.push_back(rewards.Draw());
        all.push_back(rewards.Chest(Verdict::WIN));
        all.push_back(rewards.Box());
        all.push_back(rewards.Privacy());
        std::vector<Task> shown;
        for (auto& window : all)
            shown.push_back(StartTask(std::move(window)));
        game.frame->tabs->OpenBackpack()->SetOn(true);
        game.Frames(frames);
        // Destroying the tasks is the cut itself: each routine ends wherever it happens to be
        // suspended.
        shown.clear();
        // Turns back to the map and builds a fresh troop page, so that each round leaves the frame
        // in the same state for the next.
        game.frame->tabs->OpenMap()->SetOn(true);
        game.frame->BuildTroopPage();
    };
    const auto settled = [&] {
        game.Seconds(3);
        return Census::Take();
    };
    game.step = 0.25;
    // One round goes before the first census, so that whatever is made once and kept is in both
    // counts.
    round(1);
    const auto before = settled();
    // The rounds last 1 to 10 frames, each length ten times. At a step of 0.25 that spreads the
    // cuts over about 0.25 to 2.5 seconds.
    for (int count = 0; count < 100; ++count)
        round(1 + count % 10);
    CHECK(settled() == before);
}

TEST_CASE("filled windows and the pages of all troops read well in English and Russian") {
    FramedGame game;
    // Twenty wide letters test the room that the windows leave for a name.
    game.Me().Name = std::string(20, 'W');
    game.Me().Fleet.units.Units = TroopParametersUtils::Catalogue();
    game.Me().Fleet.units.Units.back().attackSide = {139, 0};
    game.frame->BuildTroopPage();
    const auto windows = Make<FormWindows>(game.frame);
    std::vector<Task> shown;
    for (auto& window : AllWindows(*windows))
        shown.push_back(StartTask(std::move(window)));
    // `AllWindows` has already used the first kind, so these five calls go on with the following
    // ones.
    for (int kind = 1; kind < 6; ++kind)
        shown.push_back(StartTask(windows->NewTroop()));
    game.Seconds(0.5);
    for (const char* language : {"English", "Russian"}) {
        // The windows are already open when the language is set, so the check covers texts that
        // were put up before the change.
        The<Localization>().SetLanguage(language);
        for (const auto& fault : TextFaults())
            FAIL_CHECK(language, ": ", fault);
    }
}
