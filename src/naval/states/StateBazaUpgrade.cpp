/*
 * Runs the page on which the player builds up his island, either as a tab among shared menus or
 * standing alone. OnEnter only starts LoadData; that routine waits for the server link to catch
 * up, puts up the page, connects its events, resumes running builds and then brings it into view.
 * The page, link and rewards are therefore empty until the routine reaches them, and Show, Hide
 * and BringIntoView need the page. OnLeave takes everything down again.
 */
#include "naval/states/StateBazaUpgrade.h"

#include "app/achievements/AchievmentTessaron.h"
#include "app/config/RemoteConfig.h"
#include "app/store/ITessaronStore.h"
#include "app/user/User.h"
#include "engine/render/Camera.h"
#include "foundation/log/Log.h"
#include "foundation/ui/progress/LoadingForm.h"
#include "naval/combat/TessaronModeData.h"
#include "naval/meta/base/BazaUpgrade.h"
#include "naval/states/BazaTutorial.h"
#include "naval/states/battle/Fleets.h"
#include "naval/states/frame/DownmenuRender.h"
#include "naval/states/frame/TopMenuRender.h"
#include "screens/loading/LoadTipUI.h"
#include "screens/tabs/ScrollerScreens.h"
#include "settlement/base/BaseReminders.h"
#include "settlement/construction/BaseServerLink.h"
#include "settlement/rewards/BaseRewards.h"
#include "shop/rewards/RewardMaster.h"
#include "shop/rewards/RewardVideo.h"

namespace Tessaron {
namespace {

constexpr int islandPagePlace = 1;
constexpr int winsForGoldVideo = 3, winsForIslandShop = 5;
constexpr float shortestBuildWithReminder = 120;

constexpr auto achievementsOfLoad = {"FirstUpgradeIsland", "Wall1", "BuildCannon8", "Wall3", "Wall4"};
constexpr auto achievementsOfBuild = {"FirstUpgradeIsland", "Build12", "BuildCannon8", "UpgradeCannon8",
                                      "Build12Fort"};

} // namespace

// Either menu may be null. Without a top menu LoadData makes one, and without a down menu the page
// counts as standing alone; `scroller` is used only together with the down menu.
StateBazaUpgrade::StateBazaUpgrade(Game& game, Ref<TopMenuRender> topMenuResource,
                                   Ref<DownmenuRender> downMenuRender, Ref<ScrollerScreens> scroller,
                                   std::function<void()> loaded)
    : StateGameBase(game), topMenuResource(std::move(topMenuResource)),
      downMenuRender(std::move(downMenuRender)), scroller(std::move(scroller)), loaded(std::move(loaded)) {}

CommanderInfo& StateBazaUpgrade::Me() const {
    return game->User->Profile();
}

Ref<BazaUpgrade> StateBazaUpgrade::Page() const {
    return bazaUpgrade;
}

void StateBazaUpgrade::Show() const {
    bazaUpgrade->Activate();
}

void StateBazaUpgrade::Hide() const {
    bazaUpgrade->Deactivate();
}

void StateBazaUpgrade::OnEnter() {
    StateGameBase::OnEnter();
    // Lets GoToLeaderboard work again after the state is entered anew.
    onceClick = false;
    loading = StartTask(LoadData());
}

Routine StateBazaUpgrade::LoadData() {
    Log::AddEvent("BazaUpgrade", "Load", "Start");
    co_await BaseServerLink::CatchUp(game->Server, game->User);
    if (!topMenuResource) {
        // Held under both names: the rest of the class uses `topMenuResource` and need not know
        // whose menu it is, while `ownTopMenu` is what OnLeave drops.
        topMenuResource = ownTopMenu = Make<TopMenuRender>(game->Store->Screen("ResourceInfo"));
        ownTopMenu->StandAlone(Me());
        RewardMaster::FlyCoinsTo(*ownTopMenu);
    }
    // The order is fixed: ListenToPage needs the page, and the loop below needs the link that
    // ListenToPage makes.
    PutUpPage();
    ListenToPage();
    for (const auto& build : link->RunningBuilds())
        bazaUpgrade->RunUpgrade(build);
    UpdateAchievements(achievementsOfLoad);

    // A player who has never started a build gets the tutorial. For the others the tab is marked
    // while nothing is being built.
    if (Me().Stats.BazaUpgradesStart != 0)
        MarkTab(!bazaUpgrade->IsUpgrading());
    else
        tutorial = Make<BazaTutorial>(game->Store->Screen("BazaTips"), *bazaUpgrade);

    // As a tab the page starts out of view, with its camera off, until the toggle reports a
    // change. Alone it is in view at once. This comes after the tutorial is made, because the
    // tutorial is told too.
    BringIntoView(!downMenuRender);
    if (downMenuRender) {
        scroller->SetPositionScreen(islandPagePlace, bazaUpgrade->RootScreen());
        downMenuRender->OpenBaza()->onValueChanged.Add(*bazaUpgrade, [this](bool on) { BringIntoView(on); });
        if (Me().Stats.FightsWin >= winsForIslandShop)
            bazaUpgrade->Buttons().ShowButtonShop([this] { topMenuResource->onTopUpGold.Raise(); });
    } else {
        game->LoadForm2->Close();
    }
    Log::AddEvent("BazaUpgrade", "Load", "Finished");
    if (loaded)
        loaded();
}

void StateBazaUpgrade::PutUpPage() {
    const auto root = Instantiate(game->Store->Screen("BazaUpgrade"));
    auto island = Fleets::IslandOf(Me().Baza, Side::First);
    island.buildingMode = true;
    auto base = Make<Baza>(root->Get<BazaUpgradeRenderSettings>()->modelBaza,
                           game->Store->ModeData().bazaData, island);
    bazaUpgrade = Make<BazaUpgrade>(root, std::move(base), game->Store->BazaUpgradeData(),
                                    game->User->Info.Get(), !game->IsAdsDisable());
    Show();
}

void StateBazaUpgrade::ListenToPage() {
    bazaUpgrade->canPay = [this](int price) { return topMenuResource->CanPay(Me(), price); };
    link = Make<BaseServerLink>(*bazaUpgrade, game->Server, game->User->Info.Get());
    link->onBoosted.Add(*this, [this](const UpgradeState&) { OnBoosted(); });
    bazaUpgrade->onUpgradeStart.Add(*this, [this](int, const std::string&) {
        MarkTab(false);
        // The state may be empty, so it is tested first. The limit itself is excluded: 120 left
        // gives no reminder, 121 does.
        if (const auto& build = bazaUpgrade->CurrentUpgradeState();
            build && build->timeLeft > shortestBuildWithReminder)
            BaseReminders::RemindOfBuild(build->timeLeft);
    });
    bazaUpgrade->onUpgradeFinished.Add(*this, [this](int, const std::string&) {
        MarkTab(true);
        UpdateAchievements(achievementsOfBuild);
    });

    rewards = Make<BaseRewards>(game, bazaUpgrade->Buttons());
    rewards->onRefresh.Add(*this, [this] { UpdateRewardStatus(); });
    rewards->onGold.Add(*this, [this] { topMenuResource->ShowGain(Me().MoneyPoint); });
    rewards->HideOffer();
}

void StateBazaUpgrade::BringIntoView(bool inView) {
    bazaUpgrade->Mute(inView);
    bazaUpgrade->View().Cam().GetCamera()->SetEnabled(inView);
    if (tutorial)
        tutorial->SetInView(inView);
}

void StateBazaUpgrade::OnBoosted() {
    UpdateAchievements(achievementsOfLoad);
    // Both counters must stand at exactly 1, so a second win or a second boost rules the event
    // out.
    if (Me().Stats.FightsWin == 1 && Me().Stats.BazaUpgradesUseBoost == 1)
        Log::AddEvent("UpgradeBaza", "StartBoost", "1");
    topMenuResource->SetGold(Me().MoneyPoint, true);
}

void StateBazaUpgrade::UpdateRewardStatus() {
    if (game->IsAdsDisable()) {
        // The player may have paid since the page was built.
        bazaUpgrade->Buttons().HideButtonAdvertisement();
        return rewards->ShowButtonFreeGold();
    }
    rewards->LoadVideo();
    // The video is asked for in any case, but the button needs all the conditions: an offer that
    // can be made and is not showing already, the remote switch, and the wins. With 2 wins it
    // stays hidden, with 3 it may show.
    const bool hasVideo = RewardVideo::CanOffer(*game) && !RewardVideo::Of(*game).IsRewardShow();
    if (hasVideo && Me().Stats.FightsWin >= winsForGoldVideo && RemoteConfig::Bool("Ads_bool"))
        rewards->ShowButtonAds();
    else
        bazaUpgrade->Buttons().HideButtonAdvertisement();
}

void StateBazaUpgrade::UpdateAchievements(std::initializer_list<const char*> names) const {
    for (const char* name : names)
        AchievmentTessaron::Update(name, *game->User);
}

// A page that stands alone has no tab, so the call does nothing.
void StateBazaUpgrade::MarkTab(bool show) const {
    if (downMenuRender)
        downMenuRender->MarkerOpenBaza(show);
}

// An offer that comes before the rewards exist, or after OnLeave, is dropped and not kept for
// later. The caller has to bring it again.
void StateBazaUpgrade::SetupOffer1(const DalyDeals* dalyDeals, std::function<void()> onOffer) {
    if (rewards)
        rewards->SetupOffer(dalyDeals, std::move(onOffer));
}

Routine StateBazaUpgrade::GoToLeaderboard() {
    // The flag is set before the wait, so a second click during it ends here and the lobby is
    // entered once.
    if (std::exchange(onceClick, true))
        co_return;
    ShowLoadingTip(*game, Me().Experience);
    co_await GameSeconds(0.2);
    game->enterLobby();
}

void StateBazaUpgrade::OnLeave() {
    // The loading routine goes first, as it fills the members below. Then go the tutorial, the
    // rewards and the link, which were built on the page or its buttons, and only then the page
    // itself.
    loading.reset();
    tutorial.reset();
    rewards.reset();
    link.reset();
    bazaUpgrade.reset();
    ownTopMenu.reset();
    StateGameBase::OnLeave();
}

} // namespace Tessaron
