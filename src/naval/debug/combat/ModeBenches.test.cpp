/*
 * Loads the debug scenes without a window, presses their buttons and compares what they show, log
 * or leave behind. The last test plays a series of battles and takes a census after each, to prove
 * that nothing accumulates.
 */
#include "engine/Census.h"
#include "foundation/registry/ObjectCollect.h"
#include "naval/debug/combat/ResearcherComplexyBattle.h"
#include "naval/debug/combat/TessaronModeTest.h"
#include "testing/BenchRun.h"
#include "testing/HeadlessGame.h"

#include <doctest/doctest.h>

using namespace Expect;
using namespace Tessaron;

TEST_CASE("the small benches answer their buttons") {
    // The count is captured by value, because the step is run after this lambda has returned.
    const auto pickups = [](size_t count) {
        return BenchRun::Step(fmt::format("{} pickups float", count),
                              [count] { return Tessaron::ViewBattlefield::Bonus().size() == count; });
    };
    const BenchRun runs[] = {
        {"TestMemGarbage", {}, {"Done"}},
        {"TestSourceBattleBonus", {"Take", "Create Bonus", 1.0, pickups(1), "Take", pickups(0)}, {}, 4},
        {"TestDrawRender",
         {"Create Draw Render", Shows("+100"), "Spawn Draw Render", "Take", Lacks("Draw(Clone)"), 2.0,
          "Print Flags in User", "Collector Objects"},
         {"100", "User"}},
    };
    // Faults() answers with text, so a failed check shows what went wrong.
    for (const auto& run : runs)
        CHECK(run.Faults() == "");
}

TEST_CASE("each magnet reports its piece") {
    HeadlessGame game;
    The<Scene>().Load("MagnetTest");
    game.Press("Create Magnet");
    game.Press("Create Magnet");
    game.Seconds(2);
    // The panel draws its log after the button, so it is the last widget.
    CHECK(The<Overlay>().Widgets().back().text == "Complete\nComplete\n");
}

TEST_CASE("the refill keeps both sides rich") {
    HeadlessGame game;
    The<Scene>().Load("RefillPirates");
    game.Frames(10);
    CHECK(The<Scene>().Get<TessaronModeTest>()->mode->player2->People->Amount() == 500);
}

TEST_CASE("a series goes on after a draw, and its battles leave nothing behind") {
    HeadlessGame game;
    game.step = 1.0 / 20;
    The<Scene>().Load("ResearcherComplexyBattle");
    game.Frames(2);
    const auto bench = The<Scene>().Get<ResearcherComplexyBattle>();
    // A battle this short ends before either side can win, so the series consists of draws.
    bench->data->timeFight.maxAmount = 9;
    std::vector<Census> left;
    for (int battle = 1; battle <= 3; ++battle) {
        // The count rises when a battle begins, so the mode must be gone too before it is over.
        REQUIRE(game.Until([&] { return bench->report.countFight == battle && !bench->mode; }, 40));
        // The next battle starts 1 + 2 * 5 = 11 seconds after the clean-up, so the census at 8
        // falls into the pause.
        game.Seconds(8);
        left.push_back(Census::Take());
        CHECK(ObjectCollect::Gets().empty());
    }
    // Measured against the first battle rather than the start, so what is loaded once and kept
    // does not count as left behind.
    CHECK(left[2] == left[0]);
    CHECK(bench->report.countWinP1 + bench->report.countWinP2 == 0);
}
