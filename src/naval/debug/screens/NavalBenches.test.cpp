/*
 * Plays the benches as scripts in a headless game and checks what they show and log. Most of them
 * run from a table, whose rows name a scene, the steps in order and, where it matters, the lines
 * expected in the log. The other cases open a scene through OpenBench, because they compare
 * positions, press in a loop or type text.
 */
#include "engine/ui/controls/ScrollView.h"
#include "platform/Console.h"
#include "testing/BenchRun.h"
#include "testing/HeadlessGame.h"

#include <doctest/doctest.h>

using namespace Expect;

namespace {

struct OpenBench : HeadlessGame {
    // The step is set before the scene loads, so loading already runs with it.
    explicit OpenBench(const std::string& scene) {
        step = 0.1;
        The<Scene>().Load(scene);
    }
};

} // namespace

// Steps build on the state left by the earlier ones in their row, so their order matters. Three
// presses of "Up Red" and two of "Up Yellow" give the 3 and the 2. A "#2" after a caption picks
// the second button that carries it.
TEST_CASE("every button of the naval screens' benches does what it says") {
    // In the reward rows 3.5 outlasts the three-second video, so 400 becomes 800, while after 1
    // the "Ok" comes first and the gold stays at 400.
    const BenchRun runs[] = {
        {"TestBattleHUD",
         {"Up Red", "Up Yellow", "Up Red", "Up Red", "Up Yellow", Shows("3"), Shows("2"), Shows("+1")}},
        {"TestLeaderboard",
         {Hides("Young Skipper"), "Leaderboad", Shows("Young Skipper"), "AddPanel1", Shows("Panel 1"),
          Hides("Panel 2"), "AddPanel1#2", Shows("Panel 2"), "AddPanel1", "Changed Position", "Show Attack",
          Shows("Name2")},
         {"attack"}},
        {"TestLeaderboard", {"Show Attack", "Cancel"}, {"cancel"}},
        {"TestItemUnlock",
         {"Varian 1", Shows("Корабль"), Shows("50 / 200"), "Varian 2", Shows("Пушка"), Shows("100 / 200"),
          "Varian 3", Shows("200 / 200"), "Varian 4", Shows("Пушка2"), Shows("100 / 400"), "Close",
          Lacks("Picture")}},
        {"TestReviewRender", {"Quest1", "Yes", "No", "Quest2", "Already"}, {"True", "False", "alredy"}},
        {"TestRewardBox",
         {"Wood", Has("Wood"), "Metal", Lacks("Wood"), Has("Metal"), "Turret", Shows("Open")}},
        {"TestNewShipRender", {Shows("Frigate"), "Ok", Withholds("Ok"), 3.5}},
        {"TestVictory", {Shows("+1000"), Shows("5000"), "Ok", Withholds("Ok")}, {"SetFlags"}},
        // Only a video that is watched to its end pays double.
        {"TestRewardRender", {"Ads", 3.5, "OkOnly", Lacks("RewardGold(Clone)"), Shows("800")}},
        {"TestRewardRender", {"Ads", 1, "Ok", 4, Lacks("RewardGold(Clone)"), Shows("400")}},
        {"TestResourceHoower", {"Spawn", Has("Token(Clone)"), Lacks("Token(Clone)")}},
        {"TestFightTutorial",
         {"Show Building Ship", "Start", Has("Island"), "Next", Has("Tap"), "Next", Has("Drag"), Lacks("Tap"),
          "Next", Has("Capture"), "Next", Lacks("Capture"), "Next", "Start"}},
        {"TestFightTutorial",
         {"Test Tip1", Shows("A side tip stays until the next one comes."), "Test Tip2",
          Shows("And this is the next one."), Hides("A side tip stays until the next one comes.")}},
        {"TestLockedTimeItem",
         {"Time = 0 Reward No", Shows("Wkrótce"), "Time = 0 Reward Yes", Hides("Wkrótce"),
          "Time = 60 sec Reward No", Shows("1 min"), Shows("Wkrótce"), "Unlock", Hides("Wkrótce"),
          "Time = 60 sec Reward Yes", Shows("1 min"), Hides("1 min"), Hides("Wkrótce"),
          "Time = 4000 sec Reward Yes", Shows("1 h 6 min")}},
        {"TestLockedTimeItem", {"Test Next Time", Shows("2 min")}},
        {"TestLockedTimeItem", {"Test Next Time 2", Shows("6 min")}},
        {"TestDownMenu", {Hides("!"), "Show marker", Shows("!"), "Hide marker", Hides("!")}},
        // The ninth tile can be bought only while none is locked, and a sold tile goes.
        {"TestShop",
         {Offers("Buy#9"), "No Reward Video", Withholds("Buy#9"), "Yes Reward Video", Offers("Buy#9"), "Buy",
          Shows("10"), Hides("10"), "Load Update Products", Shows("10"), "Update", Hides("10"), "Close",
          Hides("Shop")}},
    };
    // A failed CHECK lets the loop go on, so one broken bench does not hide the others. Comparing
    // with an empty string makes doctest print the faults themselves.
    for (const auto& run : runs)
        CHECK(run.Faults() == "");
}

TEST_CASE("the bench of the tabs shows the island only with its page") {
    OpenBench bench("TestDownMenu");
    // Each row holds a tab, its scroll position and the x expected of the island. The last row
    // goes from one foreign page to another, so the island has to stay at 10.
    for (const auto& [tab, page, x] :
         {std::tuple{"Island", 1.f, 0.f}, {"Sea", 0.5f, 10.f}, {"Ships", 0.f, 10.f}}) {
        bench.Press(tab);
        // Half a second outlasts the 0.3 seconds of both tweens, so the values have settled.
        bench.Seconds(0.5);
        CHECK(The<Scene>().Get<ScrollView>()->NormalizedPosition().x == doctest::Approx(page));
        CHECK(The<Scene>().Find("BazaUpgrade")->LocalPosition().x == doctest::Approx(x));
    }
}

TEST_CASE("the shop's bench can be updated until nothing is left") {
    OpenBench bench("TestShop");
    bench.Frames(2);
    CHECK(bench.CanPress("Buy"));
    // There must be at least as many presses as the scene has products. Extra ones do no harm,
    // since "Update" does nothing once the list is empty.
    for (int presses = 0; presses < 16; ++presses)
        bench.Press("Update");
    CHECK_FALSE(bench.CanPress("Buy"));
}

TEST_CASE("the nickname's bench logs the name that was confirmed") {
    OpenBench bench("TestChangeNickname");
    std::string heard;
    // Starts listening after the scene has loaded, so messages from loading are not heard. The
    // texts are joined, so any further line logged before the check would make it fail.
    const Console::Listener listener([&](const Console::Entry& entry) { heard += entry.text; });
    bench.Press("Input");
    bench.Type("Old Salt");
    bench.Press("Confirm");
    CHECK(heard == "Old Salt");
}
