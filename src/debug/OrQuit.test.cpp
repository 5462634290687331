/*
 * Launches scripts that fail through `OrQuit`, and checks that the error is logged once and that
 * the loop is quitting.
 */
#include "debug/OrQuit.h"

#include "engine/core/Loop.h"
#include "engine/time/RoutineTask.h"
#include "engine/time/Waits.h"
#include "testing/HeadlessGame.h"
#include "testing/LoggedErrors.h"

#include <doctest/doctest.h>

namespace {

struct Partner : Tracked {
    Routine Play() { co_await GameSeconds(100); }
};

Routine Stumble() {
    co_await NextFrame();
    throw std::runtime_error("the way is lost");
}

} // namespace

TEST_CASE("the program ends when the script that a scene lives by fails, or loses its partner") {
    HeadlessGame game;
    auto partner = Make<Partner>();
    SUBCASE("fails") {
        Launch(OrQuit(Stumble()));
        game.Seconds(1);
        CHECK(TakeErrors("the way is lost") == 1);
    }
    SUBCASE("loses its partner") {
        Launch(OrQuit(partner->Play()));
        game.Seconds(1);
        CHECK(!The<Loop>().Quitting());
        // Destroying the partner cuts its routine off long before its 100 seconds are over, which
        // reaches `OrQuit` as `CutOff`.
        partner.reset();
        game.Seconds(1);
        CHECK(TakeErrors("has lost somebody") == 1);
    }
    // Holds for both subcases, since doctest runs the whole case once for each.
    CHECK(The<Loop>().Quitting());
}
