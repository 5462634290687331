#include "engine/paint/Label.h"
#include "engine/ui/controls/ScrollView.h"
#include "platform/Console.h"
#include "testing/BenchRun.h"
#include "testing/HeadlessGame.h"

#include <doctest/doctest.h>

namespace {

struct OpenBench : HeadlessGame {
    explicit OpenBench(const std::string& scene) {
        step = 0.1;
        The<Scene>().Load(scene);
    }

    static bool Shows(std::string_view text) {
        return std::ranges::any_of(The<Scene>().GetAll<Label>(),
                                   [&](const auto& label) { return label->Text() == text; });
    }
};

} // namespace

TEST_CASE("every button of the naval screens' benches does what it says") {
    const BenchRun runs[] = {
        {"TestLeaderboard",
         {"Leaderboad", "AddPanel1", "AddPanel1#2", "AddPanel1", "Changed Position", "Show Attack"},
         {"attack"}},
        {"TestLeaderboard", {"Show Attack", "Cancel"}, {"cancel"}},
        {"TestItemUnlock", {"Varian 1", 0.5, "Varian 2", 0.5, "Varian 3", 3, "Varian 4", 0.5, "Close"}},
        {"TestReviewRender", {"Quest1", "Yes", "No", "Quest2", "Already"}, {"True", "False", "alredy"}},
        {"TestRewardBox", {"Wood", 0.5, "Metal", 0.5, "Turret"}},
        {"TestNewShipRender", {"Ok", 3.5}},
        {"TestVictory", {"Ok"}, {"SetFlags"}},
        {"TestResourceHoower", {"Spawn", 2}},
        {"TestFightTutorial",
         {"Show Building Ship", "Start", "Next", 1.5, "Next", 1.5, "Next", 1.5, "Next", "Test Tip1",
          "Test Tip2"}},
        {"TestLockedTimeItem",
         {"Time = 0 Reward No", "Time = 0 Reward Yes", "Time = 60 sec Reward Yes", "Time = 60 sec Reward No",
          "Time = 4000 sec Reward Yes", "Unlock", "Test Next Time", "Test Next Time 2"}},
        {"TestDownMenu", {"Show marker", "Hide marker"}},
        {"TestShop", {"No Reward Video", "Yes Reward Video", "Load Update Products", "Update", "Close"}},
    };
    for (const auto& run : runs)
        CHECK(run.Faults() == "");
}

TEST_CASE("the bench of the scores counts each side by itself") {
    OpenBench bench("TestBattleHUD");
    for (const char* caption : {"Up Red", "Up Yellow", "Up Red", "Up Red", "Up Yellow"})
        bench.Press(caption);
    CHECK((bench.Shows("3") && bench.Shows("2") && bench.Shows("+1")));
}

TEST_CASE("the bench of the tabs shows the island only with its page") {
    OpenBench bench("TestDownMenu");
    for (const auto& [tab, page, x] :
         {std::tuple{"Island", 1.f, 0.f}, {"Sea", 0.5f, 10.f}, {"Ships", 0.f, 10.f}}) {
        bench.Press(tab);
        bench.Seconds(0.5);
        CHECK(The<Scene>().Get<ScrollView>()->NormalizedPosition().x == doctest::Approx(page));
        CHECK(The<Scene>().Find("BazaUpgrade")->LocalPosition().x == doctest::Approx(x));
    }
}

TEST_CASE("the chest's bench pays double only for a video that was watched to its end") {
    for (const auto& [secondsWatched, button, gold] :
         {std::tuple{3.5, "OkOnly", "800"}, {1.0, "Ok", "400"}}) {
        OpenBench bench("TestRewardRender");
        bench.Press("Ads");
        bench.Seconds(secondsWatched);
        bench.Press(button);
        bench.Seconds(4);
        CHECK_FALSE(The<Scene>().Find("RewardGold(Clone)"));
        CHECK(bench.Shows(gold));
    }
}

TEST_CASE("the shop's bench takes a sold tile away, and can be updated until nothing is left") {
    OpenBench bench("TestShop");
    bench.Frames(2);
    bench.Press("Buy");
    CHECK(bench.Shows("10"));
    bench.Seconds(2);
    CHECK_FALSE(bench.Shows("10"));
    CHECK(bench.CanPress("Buy"));
    for (int presses = 0; presses < 16; ++presses)
        bench.Press("Update");
    CHECK_FALSE(bench.CanPress("Buy"));
}

TEST_CASE("the nickname's bench logs the name that was confirmed") {
    OpenBench bench("TestChangeNickname");
    std::string heard;
    const Console::Listener listener([&](const Console::Entry& entry) { heard += entry.text; });
    bench.Press("Input");
    bench.Type("Old Salt");
    bench.Press("Confirm");
    CHECK(heard == "Old Salt");
}
