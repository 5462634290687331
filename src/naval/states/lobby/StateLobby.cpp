#include "naval/states/lobby/StateLobby.h"

#include "app/store/ITessaronStore.h"
#include "app/user/User.h"
#include "foundation/log/Log.h"
#include "lobby/unlocks/NewItemWindows.h"
#include "lobby/unlocks/ProgressUnlockItemRender.h"
#include "naval/meta/GameSettingsRender.h"
#include "naval/meta/fleet/ShipShortInfo.h"
#include "naval/meta/fleet/UpgradeShipRender.h"
#include "naval/meta/race/RaceForChest.h"
#include "naval/states/StateBazaUpgrade.h"
#include "naval/states/StateLoadGame.h"
#include "naval/states/battle/StateBattle.h"
#include "naval/states/frame/DownmenuRender.h"
#include "naval/states/frame/LobbyRender.h"
#include "naval/states/frame/Review.h"
#include "naval/states/frame/TopMenuRender.h"
#include "naval/states/lobby/LobbyRace.h"
#include "naval/states/lobby/LobbySteps.h"
#include "naval/states/lobby/ShipPartActions.h"
#include "screens/leaders/LeaderboardRender.h"
#include "screens/loading/LoadTipUI.h"
#include "screens/tabs/ScrollerScreens.h"
#include "screens/tips/Tip.h"
#include "shop/Shop.h"

namespace Tessaron {

Ref<LobbyRender> StateLobby::FirstPage() const {
    return lobbyRender;
}

Ref<StateBazaUpgrade> StateLobby::BasePage() const {
    return Ref<StateGameBase>(stateBazaUpgrade).As<StateBazaUpgrade>();
}

Ref<ShipShortInfo> StateLobby::ShipList() const {
    return listShipsRender;
}

Ref<DownmenuRender> StateLobby::Tabs() const {
    return renderDownMenu;
}

void StateLobby::Reload() {
    ShowLoadingTip(*game, UserInfo().Experience);
    TearDown();
    RestartLoadlobby();
}

Owned<StateGameBase> StateLobby::MakeBasePage(std::function<void()> loaded) {
    return Make<StateBazaUpgrade>(*game, topMenuResource, renderDownMenu, mainScroller, std::move(loaded));
}

void StateLobby::BindPager() {
    renderDownMenu->BindTo(*mainScroller);
    OnTabChanged();
    for (const auto& tab :
         {renderDownMenu->OpenShipUpgrader(), renderDownMenu->OpenLeaderboad(), renderDownMenu->OpenBaza()})
        tab->onValueChanged.Add(*this, [this](bool) { OnTabChanged(); });

    renderDownMenu->OpenLeaderboad()->onValueChanged.Add(*this, [this](bool) {
        if (UserInfo().Stats.FightsWin != 1)
            return;
        StoreTips::Hide("Tip.CanEnterLeaderboad");
        StoreTips::Show("Tip.EnterFight2");
    });
    renderDownMenu->OpenShipUpgrader()->onValueChanged.Add(*this, [this](bool) {
        StoreTips::Hide("Tip.EnterUpgradeShip");
        FillShipList();
    });
    renderDownMenu->OpenBaza()->onValueChanged.Add(*this, [](bool on) {
        if (on)
            Log::AddEvent("Leaderboads", "PressOpen", "Baza");
    });
}

// One press changes two tabs, in no fixed order: so everything goes by where the tabs stand now.
void StateLobby::OnTabChanged() {
    const bool onFirstPage = renderDownMenu->OpenLeaderboad()->IsOn();
    if (const auto track = lobbyRender->RaceTrack())
        onFirstPage ? track->Show() : track->Hide();
    LobbyRender::Mute(onFirstPage);
    upgradeShipRender->Mute(renderDownMenu->OpenShipUpgrader()->IsOn());
}

Routine StateLobby::CompletionLoading() {
    constexpr int winsForSecondAnchor = 3;
    co_await GameSeconds(0.5);
    if (renderProgressUnlockItem)
        renderProgressUnlockItem->Close();
    co_await CloseLoadingScreens();
    isInSight = true;

    co_await GameSeconds(1);
    ShowProgressUnlockItem(lobbyRender->Leaderboard().GetFreeTopAnchor(Ref<Node>()), false);
    co_await GameSeconds(1);
    if (UserInfo().Stats.FightsWin >= winsForSecondAnchor)
        lobbyRender->Leaderboard().GetFreeTopAnchor(1)->SetActive(true);
    LobbySteps::ShowTips(*visit, UserInfo().Stats, lobbyRender->StartFight(), *renderDownMenu->OpenBaza());
    Log::ShowScreen("lobby_opened");

    if (WonLastFight()) {
        review = Make<Review>(game->Store->Screen("Review"));
        review->ScoreUser(UserInfo().Experience);
    }
    startingRace = StartTask(StartRace());
}

// A ship that reaches the finish opens the windows of the race, which would lie on the question for a rating.
Routine StateLobby::StartRace() {
    co_await Until([this] { return !review || !review->IsAsking(); });
    if (const auto track = lobbyRender->RaceTrack())
        track->StartUpdateSim();
}

// The winner's id does not tell: a draw names the player too.
bool StateLobby::WonLastFight() const {
    return game->User->lastFight && game->User->lastFight->verdict == Verdict::WIN;
}

void StateLobby::EnterLoadState() {
    game->StateControllerGame.SetState<StateLoadGame>();
}

void StateLobby::DestroyPages() {
    isInSight = false;
    game->Shop->Close();
    if (topMenuResource) {
        ShowSettings(false);
        topMenuResource->Hide();
        topMenuResource->StopFlights();
    }
    startingRace.reset();
    race.reset();
    newItems.reset();
    shipActions.reset();
    Dismiss(renderProgressUnlockItem);
    Dismiss(lobbyRender);
    Dismiss(renderDownMenu);
    Dismiss(upgradeShipRender);
    Dismiss(listShipsRender);
    Dismiss(review);
}

void StateLobby::RequestAttack(ModeBattle mode) {
    StartAttack(AttackWhenLoaded({}, mode));
}

/// Without an id it is the default opponent, whom the loading may still have to find.
Routine StateLobby::AttackWhenLoaded(FlagStats enemy, ModeBattle mode) {
    co_await Until([this] { return isInSight; });
    co_await GoToAttack(enemy.IDUser.empty() ? defultUserForAttack : enemy, mode);
}

Owned<Screen> StateLobby::OpenVersus(const FlagStats& enemy, std::function<void(bool)> answer) {
    return LobbySteps::OpenVersus(*game, enemy, std::move(answer));
}

Vec3 StateLobby::CurtainOrigin() const {
    return lobbyRender->StartFight().GetNode().Position();
}

void StateLobby::EnterBattleState() {
    game->StateControllerGame.SetState<StateBattle>();
}

void StateLobby::StartFight(const std::string& idUserEnemy, ModeBattle mode) {
    LobbySteps::StartFight(*game, topMenuResource, idUserEnemy, mode);
}

} // namespace Tessaron
