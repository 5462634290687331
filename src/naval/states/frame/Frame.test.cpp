/*
 * Checks the windows and bars of the naval frame one at a time, without playing a battle. Each
 * case spawns the naval stage, makes a single screen from a pattern of its store, and looks at the
 * texts, buttons or log entries that follow.
 */
#include "app/store/Store.h"
#include "engine/text/Localization.h"
#include "foundation/log/Log.h"
#include "naval/states/frame/AttackRender.h"
#include "naval/states/frame/DownmenuRender.h"
#include "naval/states/frame/Review.h"
#include "naval/states/frame/TopMenuRender.h"
#include "naval/states/frame/VictoryRender.h"
#include "platform/storage/Services.h"
#include "platform/storage/Settings.h"
#include "testing/WholeGame.h"

#include <doctest/doctest.h>

using namespace Tessaron;

namespace {

// Spawning the stage puts the Store into the scene, where Pattern looks it up, so a stage has to
// exist before Pattern is called.
struct NavalStage : WholeGame {
    NavalStage() { Spawn("naval/game/Stage"); }
    static Ref<Node> Pattern(const std::string& name) { return The<Scene>().Get<Store>()->Screen(name); }
};

} // namespace

TEST_CASE("the count of gold stops at nothing, and that of flags goes below it") {
    NavalStage game;
    const auto bar = Make<TopMenuRender>(game.Pattern("ResourceInfo"));
    bar->SetGold(100, false);
    bar->SetGold(-50, true);
    bar->SetFlags(-70, true);
    // Gives the two animated changes time to reach their final numbers.
    game.Seconds(2.1);
    const auto gold = bar->Root()->Find("Gold/Label")->Get<Label>();
    CHECK(gold->Text() == "0");
    CHECK(game.Shows("-70"));

    bar->untakenGold = 1000;
    // Gold not yet taken is held back from the count: 300 less 1000 would be negative and shows as
    // 0, while 1300 less 1000 shows 300.
    for (const auto& [held, shown] : {std::pair{300, "0"}, {1300, "300"}}) {
        bar->SetGold(held, false);
        CHECK(gold->Text() == shown);
    }
}

TEST_CASE("the versus window calls for the attack even when closed, but not when destroyed") {
    for (const bool destroyed : {false, true}) {
        NavalStage game;
        std::string heard;
        const auto window = Make<AttackRender>(game.Pattern("Attack"));
        window->Open([&] { heard += "cancel "; }, [&] { heard += "attack"; }, "<b>Ann", "Bob");
        game.Press("Cancel");
        CHECK(window->IsClosing());
        if (destroyed)
            window->Destroy();
        // The countdown hangs on the window's root, so it outlives closing but not destruction.
        game.Seconds(1.5);
        CHECK(heard == (destroyed ? "cancel " : "cancel attack"));
    }
}

TEST_CASE("the trainer is called so in the player's language") {
    NavalStage game;
    The<Localization>().SetLanguage("Russian");
    const auto window = Make<AttackRender>(game.Pattern("Attack"));
    window->Open({}, {}, "Ann", "Trainer");
    CHECK(game.Shows(Localized("Versus.Trainer")));
    CHECK_FALSE(game.Shows("Trainer"));
}

TEST_CASE("the tabs report that they come and go") {
    NavalStage game;
    std::string heard;
    The<Log>().onShowScreen.Add(game, [&](const std::string& screen) { heard += screen + " "; });
    auto tabs = Make<DownmenuRender>(game.Pattern("Downmenu"));
    // Letting go of the owner destroys the node, which is what logs the closing.
    tabs.reset();
    CHECK(heard == "mainload_opened mainload_closed ");
}

TEST_CASE("the totals say how the battle went") {
    NavalStage game;
    const auto victory = Make<VictoryRender>(game.Pattern("VictoryBattle"));
    victory->Open(true, 0, "Ann", 5, 40);
    const auto defeat = Make<VictoryRender>(game.Pattern("DefeatBattle"));
    defeat->Open(false, 0, "Bob", 5, 40);
    for (const auto& text : {Localized("Victory"), Localized("Fail"), std::string("4"), std::string("+40")})
        CHECK(game.Shows(text));
}

// The thresholds go from 3000 to 15,000, 75,000 and 375,000.
TEST_CASE("a rating is asked for at every fivefold experience, until the player has given one already") {
    NavalStage game;
    const auto review = Make<Review>(game.Pattern("Review"));
    const auto asksAt = [&](int experience) {
        review->ScoreUser(experience);
        game.Seconds(1.5);
        return game.CanPress("Already");
    };
    // Enough experience, but there is no address for a review yet, so nothing is asked.
    CHECK(!asksAt(3000));
    The<Services>().Set("reviewUrl", "https://example.org/review");
    CHECK(!asksAt(2999));
    CHECK(asksAt(3000));
    game.Press("No");
    CHECK(!asksAt(14'999));
    CHECK(asksAt(15'000));
    game.Press("Already");
    // After "Already" the window stays away, though the threshold still moves on to the next step.
    CHECK(!asksAt(75'000));
    CHECK(The<Settings>().GetInt("ReviewNextExpShow") == 375'000);
}

TEST_CASE("a screen that the store lacks is logged by its name") {
    NavalStage game;
    CHECK(!game.Pattern("Lighthouse"));
    // Takes the expected error out of the log and makes sure that it came once.
    CHECK(TakeErrors("Lighthouse") == 1);
}
