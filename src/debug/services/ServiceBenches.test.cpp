/*
 * Runs the debug benches in a headless game and checks what their buttons lead to. The server and
 * advertisement benches share a table, in which a row gives a scene, the presses in order and the
 * texts to expect. The notification bench depends on timing, so its test steps the game itself.
 */
#include "engine/ui/controls/Button.h"
#include "platform/device/Notifier.h"
#include "testing/BenchRun.h"
#include "testing/HeadlessGame.h"

#include <doctest/doctest.h>

TEST_CASE("every button of the services' benches does what it says") {
    const BenchRun runs[] = {
        {"TestFakeServerAPI",
         {"Test Modify baza", "Get Config", "Echo", "Save Log", "Load Plyaer Test1", "Load Plyaer Test2",
          "Start Fight", "Finih Fake Fight P2", "Finih Fight Test1", "Finih Fight Test2",
          "Buy Upgrade For Baza", "Status Upgrades", "Boost Upgrade", "Load Score Test1",
          "Load Position Test1", "Load Scores"},
         {R"({"structures":[{"id":"wall)", "No address is set", "OK", "No address is set",
          R"("Name":"TestName")", "Create New Bot Info", R"("RewardPoint":600)", "FinishFight", "FinishFight",
          "FinishFight", R"("No")", R"("Ok")", R"("IDUser":"Test1")", R"([{"IDUser")"}},
        {"TestFakeServerAPI",
         {"Finih Fight Test1", "Status Upgrades", "Echo"},
         {"no profile has been loaded", "OK"}},
        {"TestAds", {"Load REWARD Test ads", "Show REWARD"}, {"Waite Award Reward!!! Close Reward"}},
        {"TestAds",
         {"Load INTER Test ads", "Show INTER", 6, "Load INTER Real ads", "Load REWARD Real ads",
          "Show REWARD"},
         {"Waite Close INTER", "Waite Award Reward!!!"}},
    };
    // The faults come as text, so that a failed check prints them instead of a bare false.
    for (const auto& run : runs)
        CHECK(run.Faults() == "");
}

TEST_CASE("the notification bench is locked until its notification has been shown") {
    HeadlessGame game;
    game.step = 0.1;
    The<Scene>().Load("TestNotifyController");
    const auto& shown = dynamic_cast<RecordingNotifier&>(The<Notifier>()).shown;
    std::vector<int> ids;
    for (const auto& [caption, seconds] :
         {std::pair{"In 5 s", 5}, {"New in 10 s", 10}, {"New in 10 s", 10}}) {
        game.Press(caption);
        // The two waits straddle the due time. After "In 5 s" the bench is looked at after 4.4 s,
        // when it must still be locked, and after 5.2 s, when the notification must have come.
        game.Seconds(seconds - 0.6);
        CHECK_FALSE((game.CanPress("In 5 s") || game.CanPress("New in 10 s")));
        CHECK(shown.size() == ids.size());
        game.Seconds(0.8);
        REQUIRE(shown.size() == ids.size() + 1);
        ids.push_back(shown.back().id);
    }
    // The first button reuses the fixed id 50, and the second counts up from 1.
    CHECK(ids == std::vector{50, 1, 2});
}
