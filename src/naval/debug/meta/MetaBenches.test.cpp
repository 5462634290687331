#include "engine/scene/Scene.h"
#include "platform/Console.h"
#include "testing/BenchRun.h"
#include "testing/HeadlessGame.h"

#include <doctest/doctest.h>

TEST_CASE("every button of the benches between two sea battles can be pressed") {
    const BenchRun runs[] = {
        {"TestRaceForChest",
         {"Sim", "Recreate", "Start Position", "Next 2 Position", "Up Time one Min",
          "Player is Win of the Battle", "Player is Defeat of the Battle", "Sim", "Recreate", "Destroy",
          "Start Position", "Recreate", "Continue"},
         {"T12:01:00", "New Race"}},
        {"TestRaceTrack",
         {"New Position", "Static Position", "New Position", "New Position UpgradePlayer", 1.0, "Destroy"}},
        {"TestRaceLeaderboad", {"Continue"}},
        {"TestGlobalMap", {"Win", 2.5, "Attack", 0.5, "Fail", "Attack", "Win"}},
        {"TestTurretQuestPanel",
         {"Server Load Data", "Create Player", "Create Key Unlock Done", "Add Spawner Keys", " Creator Key",
          " Creator Key End Time", "Create Key Chest End Time", "Create Key Chest Done Wins", "Restart Data",
          "Change Time is over", "Rewarded", "Init Quest World", "Print World in Log"},
         {"Player", "KeyTurretModeChest"}},
        {"TestChest", {"Close Chest", "Create Chest", 2.0, "Close Chest", "Open", "Continue"}, {"TestChest"}},
        {"TestAwardQuest", {"Award", "Take"}, {"TestAwardQuest"}},
        {"TestQuest", {"Add user", "Add battle result", "Add battle result 2"}},
        {"TestShipQuestPanel",
         {"Close", "Auto Open", "Create Render", "Open Data3", "Open Data1", 0.5, "Close", 0.5,
          "CloseDestroy", 1.5, "Open Data2", "OpenChest"},
         {"Quest Render did not create", "Open Chest"}},
        {"TestUpgradeShipRender",
         {"RewardBox Rank 0", "RewardBox Rank 1", "Start Tutorial", "attack"},
         {"2"}},
        {"TestNoMoney", {"Close", "Re open", "Close"}},
        {"TestShipShortInfoPanel", {"frig"}, {"frig"}},
        {"TestPreBattleAttackShips", {"Change", 3.2, "Change", 3.2, "Fight!"}},
        {"TestBaza", {"Activate", 5.0, "Deactivate"}, {"Impact mass"}},
        {"TestColonyHealth", {"Capture", "Regeneration Start", 2.0, "Regeneration Stop"}},
    };
    for (const auto& run : runs)
        CHECK(run.Faults() == "");
}

TEST_CASE("the race bench tells of its finish once") {
    HeadlessGame game;
    game.step = 0.1;
    int finishes = 0;
    const Console::Listener listener(
        [&](const Console::Entry& entry) { finishes += entry.text == "Finish"; });
    The<Scene>().Load("TestRaceForChest");
    game.Press("Start Position");
    game.Press("Next 1 Position");
    game.Seconds(25);
    CHECK(finishes == 1);
}
