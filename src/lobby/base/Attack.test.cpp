/*
 * Checks that an Attack listens only to the window it has opened last. The test collects the
 * answer function of each window, cancels the first attack, starts a second and then calls the
 * first function again.
 */
#include "lobby/base/Attack.h"

#include "foundation/ui/Screen.h"
#include "testing/HeadlessGame.h"

#include <doctest/doctest.h>

TEST_CASE("the window of a cancelled attack does not answer for the next one") {
    HeadlessGame game;
    std::vector<std::function<void(bool)>> answers;
    const auto attack = Make<Attack>(Ref<Game>(), [&](const FlagStats&, std::function<void(bool)> answer) {
        answers.push_back(std::move(answer));
        return Owned<Screen>();
    });
    const auto start = [&] {
        attack->Start(attack->GoToAttack({}, {}, [] { FAIL("nobody has called for this attack"); }));
        game.Frames(2);
        REQUIRE(attack->IsUnderWay());
    };
    start();
    answers.at(0)(false);
    game.Frames(2);
    start();
    answers.at(0)(true);
    // Gives the late yes time to take effect, if it could.
    game.Seconds(1);
    answers.at(1)(false);
    game.Frames(2);
    CHECK_FALSE(attack->IsUnderWay());
}
