/*
 * Cuts the reward windows off at several moments, by destroying their tasks, and checks that
 * canvas and census return to what they were. A last box is then played through to its end.
 */
#include "debug/screens/RewardWindows.h"

#include "app/user/User.h"
#include "engine/Census.h"
#include "testing/StagedGame.h"

#include <doctest/doctest.h>

TEST_CASE("reward windows that are cut off at any moment leave nothing behind") {
    StagedGame game;
    game.step = 0.05;
    // Has to be alive throughout, since the windows look up the registered user.
    const auto user = Make<User>();
    const auto bar = Make<TopMenuUI>(game.Pattern("ResourceInfo"));
    RewardWindows windows(bar);

    const auto round = [&](double seconds) {
        const auto cutOff = [&](Routine window, const char* button) {
            auto task = StartTask(std::move(window));
            // Without a button the window is cut off while it still waits for its first press.
            button ? game.Press(button) : game.Frames(3);
            game.Seconds(seconds);
            task.reset();
            // After a press more may still be under way, so it gets 1.2 seconds to clear instead
            // of 0.1.
            game.Seconds(button ? 1.2 : 0.1);
            // The one child left is the top bar.
            CHECK(game.canvas->ChildCount() == 1);
        };
        cutOff(windows.Draw(), nullptr);
        cutOff(windows.Draw(), "Take");
        cutOff(windows.Chest(Verdict::WIN), "Stop");
        cutOff(windows.Box(), "Open");
        cutOff(windows.Privacy(), nullptr);
        game.Seconds(1);
    };
    // A round before the census, so that things made once and kept don't count as leftovers.
    round(0);
    const auto before = Census::Take();
    for (const double seconds : {0.05, 0.3, 0.7, 1.6})
        round(seconds);
    CHECK(Census::Take() == before);
    CHECK(bar->HoowerGold().Flights() == 0);

    const auto box = StartTask(windows.Box());
    // One "Open" for each of the three kinds, then "Continue" to finish.
    for (const char* button : {"Open", "Open", "Open", "Continue"}) {
        game.Press(button);
        game.Seconds(0.4);
    }
    CHECK(box->Finished());
}
