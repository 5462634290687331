/*
 * Tests the page's state in a running game, from loading and saving to the tab's bubble, the
 * offers and the rewards. `Host` takes the lobby's part: `Enter` loads the page, `Visible` shows
 * it, and `Leave` ends the visit and destroys the state, so what a case expects of a second
 * `Enter` has to come from the save. Time is moved on by `Frames`, `Seconds` and `Until`, and
 * `Press` stands for the player's taps. The last two cases do without `Host`: one goes through the
 * real lobby, the other through a bench for the village.
 */
#include "settlement/page/StateOrvikBazaUpgrade.h"

#include "app/config/RemoteConfig.h"
#include "app/store/ITessaronStore.h"
#include "engine/Census.h"
#include "engine/render/Camera.h"
#include "engine/scene/Scene.h"
#include "engine/ui/controls/Button.h"
#include "foundation/sound/SoundPlayer.h"
#include "foundation/ui/progress/LoadingForm.h"
#include "platform/device/Notifications.h"
#include "player/cards/GachaConfig.h"
#include "player/server/IServerAPI.h"
#include "progression/production/WorldTap.h"
#include "screens/registry/GameInfoRegistredObject.h"
#include "screens/tabs/DownMenuUI.h"
#include "screens/tabs/ScrollerScreens.h"
#include "screens/tips/NextMessage.h"
#include "screens/top/TopMenuUI.h"
#include "settlement/base/CameraBaseSwipe.h"
#include "settlement/buildings/storages/Storage.h"
#include "settlement/page/BasePage.h"
#include "settlement/page/SettlementTutorialManager.h"
#include "settlement/rewards/BaseButtons.h"
#include "settlement/walls/ColonyUpgrade.h"
#include "shop/offers/BtnOffer.h"
#include "testing/BaseBench.h"
#include "testing/LobbyGame.h"
#include "testing/Near.h"

#include <doctest/doctest.h>

namespace {

/// Runs the state as the lobby does, in a game that is in no other.
struct Host : WholeGame {
    // Members are destroyed in reverse order, so `state`, declared last, goes before the menus
    // that it refers to.
    Owned<TopMenuUI> top;
    Owned<DownMenuUI> menu;
    Owned<ScrollerScreens> scroller;
    Owned<StateOrvikBazaUpgrade> state;

    Host() {
        step = 1.0 / 20;
        StartToLobby();
        // The lobby makes a page state of its own, so the game is moved on to another state and
        // the one in `Host` stays the only one.
        GetGame()->StateControllerGame.SetState<StateOrvikMain>();
        GetGame()->LoadForm2->Hide();
        const auto store = GetGame()->Store;
        top = Make<TopMenuUI>(store->Screen("ResourceInfo"));
        menu = Make<DownMenuUI>(store->Screen("Downmenu"));
        scroller = Make<ScrollerScreens>(store->Screen("MainScroller"), 1080.f);
        Me().Stats.HexMapWinBattle = 6;
    }

    void Enter() {
        state = Make<StateOrvikBazaUpgrade>(*GetGame(), top, menu, scroller);
        state->OnEnter();
        // `Page()` is null until the load has put the page up, and `Walls` and `Village` reach
        // through it, so a load that does not finish ends the case here.
        REQUIRE(Until([&] { return state->WaitLoaded().Ready(); }));
    }
    // Keeps the lobby's order: `OnLeave` finishes the settlement while the page still exists, and
    // only then is the state destroyed.
    void Leave() {
        state->OnLeave();
        state.reset();
        Frames();
    }
    /// Lets a visit end with all lessons of the village.
    void PassLessons() {
        Enter();
        state->Visible(true);
        // The last lesson is stage 3, step 5, and the save has (4, 0) after it. Stage 4 is
        // therefore enough for every lesson to count as over, whatever the step.
        Village().State->stageTutorialComplete = 4;
        Leave();
    }
    bool CallsToVillage() const { return menu->OpenBaza()->GetNode().Find("Badge")->ActiveSelf(); }
    ColonyUpgrade& Walls() const { return state->Page()->Walls(); }
    SettlementManager& Village() const { return state->Page()->Settlement(); }
};

} // namespace

TEST_CASE_FIXTURE(Host, "every card of the lottery finds its target in the village") {
    Enter();
    state->Visible(true);
    Frames(2);
    for (const auto& [rarity, pool] : GachaConfig::Pools())
        for (const auto& [id, weight] : pool) {
            // `CAPTURE` prints the id with a failed check, and `CHECK` goes on after a failure, so
            // one run names every card without a target.
            const std::string card = id;
            CAPTURE(card);
            CHECK(GameInfoRegistredObject::Find(card));
        }
}

TEST_CASE_FIXTURE(Host, "the page loads hidden, starts at its first showing, and saves when it is left") {
    Me().MoneyPoint = 1000;
    Enter();
    CHECK(!state->IsShowBaza());
    CHECK(!Village().IsInitialized);
    CHECK(Camera::Main() != Walls().View()->Camera());
    CHECK(Shows("100"));

    state->Visible(true);
    CHECK(state->IsShowBaza());
    CHECK(Camera::Main() == Walls().View()->Camera());
    CHECK(SoundPlayer::IsSoundPlaying("ambientBaza"));
    Frames(2);
    // This is the change that has to outlast the visit: level 2 is looked for after the second
    // `Enter`. If the upgrade is refused there is nothing to find again, hence `REQUIRE`.
    REQUIRE(Village().breadStorage->UpgradeStorage());
    Leave();
    CHECK(!The<Scene>().Get<SettlementManager>(Among::All));

    Enter();
    state->Visible(true);
    CHECK(Village().breadStorage->Level() == 2);
    Leave();
}

TEST_CASE_FIXTURE(Host, "the tab has a bubble while the saved village needs the player") {
    PassLessons();
    // With no upgrade started, `MeetSettlement` would not light the bubble for either number of
    // battles.
    Me().Stats.BazaUpgradesStart = 1;
    for (const int wins : {2, 3}) {
        Me().Stats.HexMapWinBattle = wins;
        Enter();
        CHECK(CallsToVillage() == (wins == 3));
        state->Visible(true);
        CHECK(!CallsToVillage());
        Leave();
    }
}

TEST_CASE_FIXTURE(Host, "the tab has a bubble while a lesson waits, however many battles were won") {
    // The bubble for a lesson is lit in `Update`, so the check calls it first. `Update` never puts
    // the bubble out, so each true counts only because a false came before it.
    const auto isCalled = [this] {
        state->Update();
        return CallsToVillage();
    };
    // Enough for the lesson of the first wall, which asks for 400.
    Me().MoneyPoint = 500;
    // A tab that cannot be tapped gets no bubble, even though a lesson is waiting.
    menu->OpenBaza()->interactable = false;
    Enter();
    CHECK(!isCalled());
    menu->OpenBaza()->interactable = true;
    CHECK(isCalled());

    state->Visible(true);
    Seconds(1);
    CHECK(!isCalled());
    Press("Skip");
    Seconds(1.5);
    Walls().SelectWall(1, "Wall");
    Press("Build");
    Seconds(13);
    state->Visible(false);
    Seconds(60);
    // While the first wall is being built, `CanCome` holds every lesson back. After another 120
    // seconds the build has run out and the next lesson may call.
    CHECK(!isCalled());
    Seconds(120);
    CHECK(isCalled());
    state->Visible(true);
    // (2, 0) is what the save gets after stage 1, step 4. Step 15 of that stage is an extra, so
    // the stage does not wait for it.
    REQUIRE(Until([&] { return Village().State->stageTutorialComplete == 2; }, 10));
}

TEST_CASE_FIXTURE(Host, "a visit leaves nothing behind") {
    const auto visit = [this] {
        Enter();
        state->Visible(true);
        Walls().SelectWall(1, "Wall");
        Seconds(1);
        state->Visible(false);
        Leave();
        Seconds(3);
        return Census::Take().ToString();
    };
    // The first visit is not measured, because it may load things that stay for good. The second
    // gives the count that the third has to match.
    visit();
    const auto settled = visit();
    CHECK(visit() == settled);
}

TEST_CASE_FIXTURE(Host, "a build reminds the player of it until it stands") {
    PassLessons();
    Me().MoneyPoint = 600;
    Enter();
    state->Visible(true);
    Seconds(1);
    Walls().SelectWall(1, "Wall");
    Press("Build");
    // The reminder is pending as soon as the build starts. Boosting ends the build and has to
    // withdraw it, or the player would be called for a wall that already stands.
    CHECK(FindBy(The<Notifications>().Pending(), &Notification::id, 10));
    Press("Boost");
    Seconds(1);
    CHECK(!FindBy(The<Notifications>().Pending(), &Notification::id, 10));
}

TEST_CASE_FIXTURE(Host, "the gold button comes with the fourth victory, pays, and is locked afterwards") {
    PassLessons();
    Me().Stats.FightsWin = 3;
    Enter();
    state->Visible(true);
    Seconds(4);
    CHECK(!CanPress("GoldButton(Clone)"));
    Me().Stats.FightsWin = 4;
    // The fourth victory does not bring the button at once: it is still missing after 8 seconds,
    // and can be pressed after 2 more.
    Seconds(8);
    CHECK(!CanPress("GoldButton(Clone)"));
    Seconds(2);
    // Taken just before the press, so that the check measures the reward alone.
    const int gold = Me().MoneyPoint;
    Press("GoldButton(Clone)", 1);
    Press("OK", 20);
    Seconds(10);
    CHECK(Me().MoneyPoint == gold + RemoteConfig::Int("RewardAdsGoldAmount_int"));
    CHECK(Shows("2 min"));
    CHECK(!CanPress("GoldButton(Clone)"));
}

TEST_CASE_FIXTURE(Host, "the key offers come with the seventh victory, army and gold with the eighth") {
    PassLessons();
    for (const auto& [wins, expected] : {std::pair{6, ""}, {7, "Keys"}, {8, "KeysArmyGoldOffer"}}) {
        Me().Stats.FightsWin = wins;
        Enter();
        state->Visible(true);
        Frames(3);
        // The names of the buttons that can be pressed are joined in a fixed order, so one
        // comparison finds both a missing button and one too many.
        std::string buttons;
        for (const std::string name : {"Keys", "Army", "GoldOffer"})
            buttons += CanPress(name + "Button") ? name : "";
        CHECK(buttons == expected);
        Leave();
    }
}

TEST_CASE_FIXTURE(Host, "builds that ran out while the player was away stand when the page is shown") {
    // The builds are bought straight from the server, before there is a page, and the clock is
    // then set an hour ahead so that both have run out when it loads.
    for (const int place : {1, 2})
        GetGame()->Server->BuyUpgradeForBaza(Me().ID, "wall1", place, {});
    The<Clock>().SetUtc(The<Clock>().UtcNow() + TimeSpan::FromHours(1));
    Enter();
    state->Visible(true);
    Frames(4);
    CHECK(Walls().CountWall() == 2);
    CHECK(Me().Stats.BazaUpgradesFinish == 2);
    CHECK(!Walls().IsUpgrading());
}

TEST_CASE_FIXTURE(Host, "the offer button runs for an offer that is not bought, and always for the last") {
    Enter();
    const auto button = Walls().Buttons().Offer();
    const auto end = The<Clock>().UtcNow() + TimeSpan::FromHours(1);
    int opened = 0;
    // Sets up the button with the given offer beside another deal, and tells whether its countdown
    // ends in the future.
    const auto offers = [&](const std::string& id, bool bought) {
        DalyDeals deals{.deals = {{"freegold200", end}, {id, end}}};
        deals.SetOfferPurchased(id, bought);
        state->SetupOffer1(&deals, [&] { ++opened; });
        return button->finish > The<Clock>().UtcNow();
    };
    CHECK(offers("offer1", false));
    CHECK(!offers("offer1", true));
    CHECK(!offers("box", false));
    CHECK(offers("offer4", true));
    button->btnBuy->onClick.Raise();
    // The button was set up four times, yet one click opens one offer, so the handlers do not pile
    // up.
    CHECK(opened == 1);
}

TEST_CASE("in the lobby, too, the open panel of a wall follows the wood") {
    LobbyGame game(LobbyGame::Seasoned);
    game.EnterVillage();
    const auto village = The<Scene>().Get<SettlementManager>();
    // A reference into the live state: writing to it changes the stock under the open panel, which
    // has to follow without being opened again.
    int& wood = village->State->woodStorage->currentWood;
    wood = 0;
    village->wallsUpgrade->SelectWall(1, "Wall");
    game.Seconds(1);
    CHECK(game.Shows("Need wood"));
    wood = 500;
    game.Frames();
    CHECK(game.CanPress("Build"));
}

TEST_CASE("the camera comes back when the panel of a wall or of a store closes") {
    // doctest runs the case from the top for each subcase, so both start with a new bench and the
    // camera at home.
    BaseBench game;
    const Node& camera = game.Walls().View()->GetNode();
    const Vec3 home = camera.Position();
    game.TapPlace(1);
    SUBCASE("a wall that is being built") {
        game.Press("Build");
    }
    SUBCASE("a store after a wall") {
        game.Village().breadStorage->GetNode().Get<WorldTap>()->onTap.Raise();
    }
    game.Seconds(3);
    // Makes sure that the camera has left; otherwise the last check would also pass for one that
    // never moved.
    CHECK(glm::distance(camera.Position(), home) > 1);
    game.Press("Close");
    game.Seconds(3);
    CHECK(camera.Position() == Near(home, 0.01f));
}
