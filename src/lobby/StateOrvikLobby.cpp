#include "lobby/StateOrvikLobby.h"

#include "app/start/StartGame.h"
#include "app/states/StateOrvikLoadGame.h"
#include "app/store/ITessaronStore.h"
#include "app/user/User.h"
#include "engine/input/Input.h"
#include "engine/scene/Scene.h"
#include "engine/ui/controls/TextInput.h"
#include "foundation/log/Log.h"
#include "lobby/hexmap/HexMapLoader.h"
#include "lobby/leaders/OrvikLeaderboardRender.h"
#include "lobby/page/OrvikLobbyRender.h"
#include "lobby/rate/RateGameInStore.h"
#include "lobby/tutorial/LobbyTutorialManager.h"
#include "lobby/unlocks/ProgressUnlockItemRender.h"
#include "player/local/FakeServerAPI.h"
#include "progression/backpack/InventoryPanel.h"
#include "progression/troops/UpgradeTroopRender.h"
#include "screens/blockers/ClickBlockers.h"
#include "screens/tabs/DownMenuUI.h"
#include "screens/tabs/ScrollerScreens.h"
#include "screens/top/TopMenuUI.h"
#include "settlement/page/StateOrvikBazaUpgrade.h"

namespace {

/// How long the leaderboard stays up after the loading screen, so that the player sees his climb.
constexpr double secondsOfTheClimb = 1.5;

bool NextLevelKeyReleased() {
    const auto isTyping = [](const Ref<TextInput>& field) { return field->IsFocused(); };
    return StartGame::IsDebugMode() && The<Input>().KeyReleased(KeyCode::G) &&
           std::ranges::none_of(The<Scene>().GetAll<TextInput>(), isTyping);
}

} // namespace

Ref<OrvikLobbyRender> StateOrvikLobby::MapPage() const {
    return lobbyRender;
}

Ref<StateOrvikBazaUpgrade> StateOrvikLobby::BasePage() const {
    return Ref<StateGameBase>(stateBazaUpgrade).As<StateOrvikBazaUpgrade>();
}

Ref<DownMenuUI> StateOrvikLobby::Tabs() const {
    return renderDownMenu;
}

Ref<Hexmap::HexMapManager> StateOrvikLobby::Map() const {
    return lobbyRender ? lobbyRender->Map() : nullptr;
}

bool StateOrvikLobby::IsChangingLevel() const {
    return lobbyRender && lobbyRender->HexMapLoader().LoadingNewMap();
}

Ref<FakeServerAPI> StateOrvikLobby::LocalServer() const {
    return Ref<IServerAPI>(game->Server).As<FakeServerAPI>();
}

void StateOrvikLobby::SaveRecord() const {
    if (const auto server = LocalServer())
        server->Save();
}

void StateOrvikLobby::Update() {
    if (NextLevelKeyReleased() && lobbyRender && !IsLoading() && !IsChangingLevel()) {
        renderDownMenu->OpenMap()->SetOn(true);
        ChangeLevel();
    }
    LobbyStateBase::Update();
    FollowHomeArmy();
}

Owned<StateGameBase> StateOrvikLobby::MakeBasePage(std::function<void()> loaded) {
    return Make<StateOrvikBazaUpgrade>(*game, topMenuResource, renderDownMenu, mainScroller,
                                       std::move(loaded));
}

void StateOrvikLobby::BindPager() {
    mainScroller->BindDownMenu(*renderDownMenu);
    renderDownMenu->OpenMap()->onValueChanged.Add(*this, [this](bool on) { OnMapTab(on); });
    renderDownMenu->OpenUnitUpgrader()->onValueChanged.Add(*this, [this](bool on) { OnTroopTab(on); });
    renderDownMenu->OpenBaza()->onValueChanged.Add(*this, [this](bool on) { OnBaseTab(on); });
    renderDownMenu->OpenBackpack()->onValueChanged.Add(*this, [this](bool on) { OnBackpackTab(on); });
}

Routine StateOrvikLobby::CompletionLoading() {
    lobbyRender->Mute(true);
    lobbyRender->Show();
    lobbyRender->LockStartBattle();
    SetUpRemoveAds();
    co_await GameSeconds(0.5);
    co_await CloseLoadingScreens();

    co_await GameSeconds(0.5);
    ShowProgressUnlockItem();
    co_await GameSeconds(0.1);
    if (UserInfo().Stats.FightsWin > 2)
        lobbyRender->Leaderboard().GetFreeTopAnchor(1)->SetActive(true);
    co_await GameSeconds(0.5);
    LoadOffer();
    Log::ShowScreen("lobby_opened");

    if (UserInfo().Stats.HexMapWinBattle > 0) {
        co_await GameSeconds(secondsOfTheClimb);
        UnlockFightIfDue();
    }
    co_await GameSeconds(0.2);
    Greet();
}

void StateOrvikLobby::Greet() {
    if (RateGameInStore::IsDue(*game->User)) {
        review = Make<RateGameInStore>(game->Store->Screen("Review"), game->startObject);
        review->Open();
    }
    if (Map())
        lobbyRender->Leaderboard().Hide();
    // First, because the tabs, the fight button and the tutorial's stage all depend on the result.
    SettleFoughtBattle();
    UnlockFightIfDue();
    if (Map() && UserInfo().CurrentLevelHexmap <= 1)
        lobbyRender->HexMapLoader().GetNode().Get<LobbyTutorialManager>()->RunTutorial(game->User->Info.Get(),
                                                                                       Map());
}

void StateOrvikLobby::EnterLoadState() {
    game->StateControllerGame.SetState<StateOrvikLoadGame>();
}

void StateOrvikLobby::DestroyPages() {
    if (topMenuResource) {
        ShowSettings(false);
        topMenuResource->Hide();
        topMenuResource->StopFlights();
    }
    // The village saved as it was left, and may have brought a last recruit home.
    FollowHomeArmy();

    leavingLevel.reset();
    newWalls.reset();
    troopActions.reset();
    Dismiss(renderProgressUnlockItem);
    Dismiss(lobbyRender);
    Dismiss(renderDownMenu);
    Dismiss(upgradeTroopRender);
    Dismiss(review);
    if (inventory)
        inventory->Destroy();
    ClickBlockers::Clear();
}
