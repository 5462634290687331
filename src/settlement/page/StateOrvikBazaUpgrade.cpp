/*
 * Runs the village page within the lobby: it loads the page hidden, shows it when the tab asks,
 * and carries its stocks, gold, offers and rewards to the lobby's menus. `OnEnter` starts
 * `LoadData`, which catches up with the server, builds the page with its rewards and reads the
 * saved village for the first figures. The first `Visible(true)` after that initializes the
 * settlement, and `record` then points at its live state. Before `PutUpPage` has run, `page` and
 * `rewards` are null, so `Update`, `Visible`, `OnLeave` and the offer calls test them.
 */
#include "settlement/page/StateOrvikBazaUpgrade.h"

#include "app/achievements/AchievmentTessaron.h"
#include "app/analytics/AppMetricController.h"
#include "app/analytics/GameEventsService.h"
#include "app/config/RemoteConfig.h"
#include "app/store/Store.h"
#include "app/user/User.h"
#include "battle/mode/BattleTroopsModeData.h"
#include "engine/scene/Templates.h"
#include "foundation/log/Log.h"
#include "foundation/ui/progress/LoadingForm.h"
#include "lobby/StateOrvikLobby.h"
#include "player/server/IServerAPI.h"
#include "screens/tabs/DownMenuUI.h"
#include "screens/tabs/ScrollerScreens.h"
#include "screens/top/TopMenuUI.h"
#include "settlement/buildings/YellowMarkerManager.h"
#include "settlement/page/BasePage.h"
#include "settlement/page/SettlementTutorialManager.h"
#include "settlement/rewards/BaseButtons.h"
#include "settlement/rewards/BaseRewards.h"
#include "settlement/walls/ColonyUpgrade.h"
#include "shop/offers/ManagerRenderOffers.h"
#include "shop/offers/OfferLaunchers.h"

namespace {

// These are compared with `>=` against `Stats.FightsWin`, so a player with 7 victories has the
// gold video and the key offers, but not yet the army and gold ones.
constexpr int winsForGoldVideo = 4;
constexpr int winsForKeyOffers = 7;
constexpr int winsForOtherOffers = 8;
constexpr int placeInScroller = 1;

} // namespace

StateOrvikBazaUpgrade::StateOrvikBazaUpgrade(Game& game, Ref<TopMenuUI> topMenuResource,
                                             Ref<DownMenuUI> downMenuRender, Ref<ScrollerScreens> scroller)
    : StateGameBase(game), topMenuResource(std::move(topMenuResource)),
      downMenuRender(std::move(downMenuRender)), scroller(std::move(scroller)) {}

CommanderInfo& StateOrvikBazaUpgrade::Me() const {
    return game->User->Profile();
}

Ref<BasePage> StateOrvikBazaUpgrade::Page() const {
    return page;
}

void StateOrvikBazaUpgrade::OnEnter() {
    StateGameBase::OnEnter();
    // The task is kept because `WaitLoaded` reads it through `loading`, so `OnEnter` has to come
    // before any wait.
    loading = StartTask(LoadData());
}

Routine StateOrvikBazaUpgrade::LoadData() {
    Log::AddEvent("BazaUpgrade", "Load", "Start");
    onceClick = false;
    // The page is built from `game->User`, so the catch-up has to end before `PutUpPage` reads it.
    co_await BaseServerLink::CatchUp(game->Server, game->User);

    PutUpPage();
    // The page stays on for two frames, in which its parts start and register.
    co_await NextFrame();
    MeetSettlement();
    UpdateAchievements();
    if (scroller)
        scroller->SetPositionScreen(placeInScroller, page->Walls().RootScreen());
    co_await NextFrame();

    page->Hide();
    ShowOfferButtons();
    Log::AddEvent("BazaUpgrade", "Load", "Finished");
}

void StateOrvikBazaUpgrade::PutUpPage() {
    const auto store = game->Store.As<OrvikStore>();
    // Both have to allow ads: the player's own setting and the remote switch.
    const bool ads = !game->IsAdsDisable() && RemoteConfig::Bool("Ads_bool");
    page = Make<BasePage>(Instantiate(store->Screen("BazaUpgrade")), *store->colonyUpgradeData,
                          store->orvikModeData->colonyData, game->Server, game->User->Info.Get(), ads);
    page->Walls().onUpgradeFinished.Add(*this, [this](int, const std::string&) { UpdateAchievements(); });
    page->Link().onBoosted.Add(*this, [this](const UpgradeState&) { OnBoosted(); });

    // Comes after the page, whose buttons the rewards work on.
    rewards = Make<BaseRewards>(game, page->Walls().Buttons());
    rewards->onRefresh.Add(*this, [this] { UpdateRewardStatus(); });
    rewards->onGold.Add(*this, [this] {
        topMenuResource->LiftOverWindows();
        ShowGold();
    });
}

void StateOrvikBazaUpgrade::MeetSettlement() {
    // Reads the state without initializing the settlement, so that the menus have figures before
    // the page is first shown.
    record = page->Settlement().GetState(page->Player());
    topMenuResource->SetWood(record->woodStorage->currentWood, false);
    topMenuResource->SetBread(record->breadStorage->currentBread, false);
    topMenuResource->SetPopulation(record->currentPopulation, false);
    topMenuResource->StartUpdate();

    const auto markers = page->Settlement().GetNode().Get<YellowMarkerManager>();
    // A player who has never started an upgrade is not called by the markers, whatever they find.
    if (downMenuRender && Me().Stats.BazaUpgradesStart != 0 &&
        markers->NeedOf(*record, Me().Stats.HexMapWinBattle))
        downMenuRender->MarkerOpenBaza(true);
}

void StateOrvikBazaUpgrade::ShowOfferButtons() {
    const int wins = Me().Stats.FightsWin;
    OffersArmyLauncher::ShowButton(wins >= winsForOtherOffers);
    OffersGateKeysLauncher::ShowButton(wins >= winsForKeyOffers);
    // Hidden first, and shown again only from the answer to `LoadDeals`. With 7 victories the
    // method ends before that request.
    OffersGoldStandartLauncher::ShowButton(false);
    if (wins < winsForOtherOffers)
        return;
    const auto showGoldOffer = [this](const std::shared_ptr<DalyDeals>& deals) {
        // The click handler holds `deals` by shared pointer, which keeps them alive after the
        // answer has been dealt with.
        OffersGoldStandartLauncher::ShowButton(true, *this, [this, deals] {
            ManagerRenderOffers::OpenTrippleGoldOfferNoAds(deals, game, topMenuResource);
        });
    };
    game->Server->LoadDeals(Me().ID).OnOk(*this, showGoldOffer).Run();
}

bool StateOrvikBazaUpgrade::IsShowBaza() const {
    return page && page->IsShown();
}

bool StateOrvikBazaUpgrade::ShowsWallPanel() const {
    return IsShowBaza() && page->Walls().ShowsPanel();
}

// A call that comes while the page is still loading is dropped and not remembered, so the caller
// has to ask again once it is loaded.
void StateOrvikBazaUpgrade::Visible(bool open) {
    if (!page || (downMenuRender && !downMenuRender->OpenBaza()))
        return;
    if (!open)
        return page->Hide();

    if (downMenuRender)
        downMenuRender->MarkerOpenBaza(false);
    // Stands before the `IsShown` test, so the warriors are set anew even when the page is already
    // in view.
    if (page->Settlement().IsInitialized)
        page->Settlement().SetWarriors();
    if (page->IsShown())
        return;
    if (!page->Settlement().IsInitialized)
        StartSettlement();
    page->Show();
    page->ResumeBuilds();
    page->StartTutorial();
}

// Runs once for each page, since `Visible` asks `IsInitialized` first. The gold handler has to be
// added before the player is moved into the settlement, because the local is not to be used after
// the move.
void StateOrvikBazaUpgrade::StartSettlement() {
    auto player = page->Player();
    player.onChangeGold.Add(*this, [this] { ShowGold(); });
    page->Settlement().Initialize(std::move(player));
    record = page->Settlement().State;
    topMenuResource->SetWood(record->woodStorage->currentWood, true);
    topMenuResource->SetBread(record->breadStorage->currentBread, true);
}

void StateOrvikBazaUpgrade::Update() {
    StateGameBase::Update();
    if (!page)
        return;
    page->Update();
    // `record` is tested apart from `page` because it is filled a frame later, in
    // `MeetSettlement`. This only lights the bubble; `Visible(true)` puts it out.
    if (record && !page->IsShown() && downMenuRender && downMenuRender->OpenBaza()->interactable &&
        SettlementTutorialManager::IsWaiting(*record, Me()))
        downMenuRender->MarkerOpenBaza(true);
}

void StateOrvikBazaUpgrade::OnBoosted() {
    UpdateAchievements();
    // Both counters at 1 mean the first boost by a player with a single victory. Whoever first
    // boosts after two victories is not reported here.
    if (Me().Stats.FightsWin == 1 && Me().Stats.BazaUpgradesUseBoost == 1) {
        Log::AddEvent("UpgradeBaza", "StartBoost", "1");
        The<GameEventsService>().Progression("Tutorial", "UpgradeWallBaza");
    }
    ShowGold();
}

void StateOrvikBazaUpgrade::UpdateAchievements() const {
    for (const char* name : {"FirstUpgradeIsland", "Wall1", "Wall2", "Wall3", "Wall4"})
        AchievmentTessaron::Update(name, *game->User);
}

void StateOrvikBazaUpgrade::ShowGold() const {
    topMenuResource->SetGold(Me().MoneyPoint, true);
}

// Called by the rewards at each refresh. Without ads it ends at hiding the button, so neither the
// metric nor the video load is reached.
void StateOrvikBazaUpgrade::UpdateRewardStatus() {
    if (game->IsAdsDisable())
        return page->Walls().Buttons().HideButtonAdvertisement();
    if (const auto metrics = AppMetricController::Instance())
        metrics->TrackAdsAvailable(AdType::Rewarded, Placement::GoldChestSettlement);
    rewards->LoadVideo();
    ShowButtonAds();
}

// There are three outcomes: the remote switch being off hides the button, 4 victories or more show
// it, and fewer leave it as it is.
void StateOrvikBazaUpgrade::ShowButtonAds() {
    if (!RemoteConfig::Bool("Ads_bool"))
        page->Walls().Buttons().HideButtonAdvertisement();
    else if (Me().Stats.FightsWin >= winsForGoldVideo)
        rewards->ShowButtonAds();
}

void StateOrvikBazaUpgrade::ShowButtonFreeGold() {
    rewards->ShowButtonFreeGold();
}

// An offer that comes before `PutUpPage` has made the rewards is dropped.
void StateOrvikBazaUpgrade::SetupOffer1(const DalyDeals* dalyDeals, std::function<void()> onOffer) {
    if (rewards)
        rewards->SetupOffer(dalyDeals, std::move(onOffer));
}

void StateOrvikBazaUpgrade::PostponeOffer1() {
    if (rewards)
        rewards->PostponeOffer();
}

Routine StateOrvikBazaUpgrade::GoToLeaderboard() {
    // `exchange` gives back the old value: the first call gets false and goes on, a second gets
    // true and ends. Only the next `LoadData` clears the flag.
    if (std::exchange(onceClick, true))
        co_return;
    co_await GameSeconds(0.2);
    game->LoadForm2->Show();
    game->StateControllerGame.SetState<StateOrvikLobby>();
}

// The player may leave during the load; there is then no page, and so no settlement to finish.
void StateOrvikBazaUpgrade::OnLeave() {
    StateGameBase::OnLeave();
    if (topMenuResource)
        topMenuResource->StopUpdate();
    if (page)
        page->Settlement().Finish();
}
