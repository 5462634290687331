/*
 * Runs the benches without a window, presses their buttons by the text on them, and compares what
 * then shows on the screen or stands in the console. The first test is a table of runs: a scene,
 * its steps in order, and for some the lines to be logged. The helpers add steps that look into
 * the overlay or the battlefield, each as a description with a condition.
 */
#include "engine/core/Find.h"
#include "engine/overlay/Overlay.h"
#include "engine/scene/Scene.h"
#include "naval/ships/ViewBattlefield.h"
#include "platform/Console.h"
#include "testing/BenchRun.h"
#include "testing/HeadlessGame.h"

#include <doctest/doctest.h>

using namespace Expect;

namespace {

// The condition runs after this function has returned, so it holds its own copy of `line`. It
// compares whole texts: "index: 1" does not match a label "index: 12".
BenchRun::Step Lists(const std::string& line) {
    return {"the overlay lists " + line,
            [line] { return FindBy(The<Overlay>().Widgets(), &OverlayWidget::text, line) != nullptr; }};
}

// A lost house is counted as one that now belongs to the second side, since the bench gives all
// its houses to the first side at the start.
BenchRun::Step HousesLost(size_t count) {
    return {fmt::format("{} houses are lost", count),
            [count] { return ViewBattlefield::Buildings(Side::Second).size() == count; }};
}

// Counts the cannons listed for the first side, so 0 is expected before "Activate" and again after
// "Deactivate".
BenchRun::Step CannonsAtWork(size_t count) {
    return {fmt::format("{} cannons are at work", count),
            [count] { return Tessaron::ViewBattlefield::ColonyCannons(Side::First).size() == count; }};
}

} // namespace

TEST_CASE("every button of the benches between two sea battles does what it says") {
    // The order of the steps matters, as each button works on what the earlier ones left. In the
    // second run of the turret quest, a battle takes the key from "0 / 10" to "1 / 10", "Change
    // Wins Done" fills it so that "Open" is offered, and "Restart Data" puts a new key of "0 / 20"
    // in its place.
    const BenchRun runs[] = {
        {"TestRaceForChest",
         {"Sim", "Recreate", "Start Position", "Next 2 Position", "Up Time one Min",
          "Player is Win of the Battle", "Player is Defeat of the Battle", "Sim", "Recreate", "Destroy",
          "Start Position", "Recreate", "Continue"},
         {"T12:01:00", "New Race"}},
        {"TestRaceTrack",
         {"New Position", Lacks("ScoreRival(Clone)"), "Static Position", Has("ScoreRival(Clone)"),
          "New Position", "New Position UpgradePlayer", 1.0, "Destroy", Lacks("ScoreTrack(Clone)")}},
        {"TestRaceLeaderboad", {Shows("4.  User"), "Continue"}},
        {"TestGlobalMap",
         {"Win", Has("IslandMap(Clone)"), "Attack", Has("Attack(Clone)"), "Fail", Lacks("Attack(Clone)"),
          Lacks("Blaze"), "Attack", "Win", Has("Blaze")}},
        {"TestTurretQuestPanel",
         {"Create Player", "Create Key Unlock NEw", Shows("0 / 10"), "Add battle result", 0.5,
          Shows("0 / 10"), "Complete Unlock Mode", Shows("10 / 10"), Hides("10 / 10")}},
        {"TestTurretQuestPanel",
         {"Create Player", "Create Key Chest New", Shows("0 / 10"), "Add battle result", Shows("1 / 10"),
          Withholds("Open"), "Change Wins Done", Offers("Open"), "Restart Data", Shows("0 / 20")}},
        {"TestTurretQuestPanel",
         {"Server Load Data", "Create Player", "Create Key Unlock Done", "Add Spawner Keys", " Creator Key",
          " Creator Key End Time", "Create Key Chest End Time", "Create Key Chest Done Wins",
          "Change Time is over", "Rewarded", "Init Quest World", "Print World in Log"},
         {"Player", "KeyTurretModeChest"}},
        {"TestChest",
         {"Close Chest", "Create Chest", Shows("50"), Offers("Take"), "Close Chest", "Open", Shows("+10"),
          "Continue"},
         {"TestChest"}},
        {"TestAwardQuest", {"Award", Shows("50"), "Take", Withholds("Take")}, {"TestAwardQuest"}},
        // Only the first of its two quests fits the fleet.
        {"TestQuest",
         {"Add user", Lists("index: 1"), "Add battle result", "Add battle result 2", Lists("countDone: 0")}},
        {"TestShipQuestPanel",
         {"Close", "Auto Open", "Create Render", "Open Data3", Shows("0 / 10"), "Open Data1", Shows("5 / 10"),
          0.5, "Close", Hides("5 / 10"), "Auto Open", Shows("5 / 10"), "CloseDestroy", 3, "Open Data2",
          Shows("10 / 10"), "OpenChest", Hides("10 / 10")},
         {"Quest Render did not create", "Open Chest"}},
        {"TestUpgradeShipRender",
         {"RewardBox Rank 0", "RewardBox Rank 1", "Start Tutorial", "attack", Shows("×39")},
         {"2"}},
        // Its gold pays for one rank.
        {"TestUpgradeShipRender",
         {"attack", "attack", Hides("Rank 1"), "Buy", Shows("Rank 1"), "attack", "attack", "attack", "attack",
          "Buy", Shows("Short of gold?")}},
        {"TestNoMoney",
         {Shows("+600"), "Close", Withholds("Close"), "Re open", Shows("+1000"), Offers("Close")}},
        {"TestShipShortInfoPanel", {"frig"}, {"frig"}},
        {"TestPreBattleAttackShips",
         {"Change", Withholds("Fight!"), Offers("Fight!"), Hides("Not enough gold"), "Change",
          Shows("Not enough gold"), "Fight!"}},
        {"TestBaza",
         {0.1, CannonsAtWork(0), "Activate", CannonsAtWork(3), 5.0, "Deactivate", CannonsAtWork(0)},
         {"Impact mass"}},
        {"TestColonyHealth",
         {"Capture", 3.0, HousesLost(0), "Capture", HousesLost(1), "Regeneration Start", HousesLost(0),
          "Regeneration Stop"}},
    };
    // `CHECK` lets the loop go on after a failure, so one bad bench does not hide the faults of
    // those after it.
    for (const auto& run : runs)
        CHECK(run.Faults() == "");
}

TEST_CASE("the race bench tells of its finish once") {
    HeadlessGame game;
    game.step = 0.1;
    int finishes = 0;
    // The comparison adds 1 for each entry that reads exactly "Finish" and 0 for others. The
    // listener is in place before the scene loads, so it hears everything from the start.
    const Console::Listener listener(
        [&](const Console::Entry& entry) { finishes += entry.text == "Finish"; });
    The<Scene>().Load("TestRaceForChest");
    game.Press("Start Position");
    game.Press("Next 1 Position");
    // At 0.1 seconds a step this is about 250 steps, which leaves room for a second "Finish" to
    // show up and fail the test.
    game.Seconds(25);
    CHECK(finishes == 1);
}
