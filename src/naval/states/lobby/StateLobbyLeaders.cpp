/*
 * Builds the lobby's first page and the bars around it, and answers the name, settings, shop and
 * account buttons. The loading routine makes the page first, then the race if the page has a
 * track, then the top bar and the bottom menu. The top bar and the settings screen are kept from
 * one loading to the next, while the page is made anew. A set `lobbyRender` serves as the sign
 * that the lobby is open, and the settings and the shop depend on it.
 */
#include "app/store/ITessaronStore.h"
#include "app/user/User.h"
#include "foundation/log/Log.h"
#include "lobby/leaders/Standings.h"
#include "lobby/settings/SettingsWiring.h"
#include "lobby/unlocks/ProgressUnlockItemRender.h"
#include "naval/meta/GameSettingsRender.h"
#include "naval/states/frame/DownmenuRender.h"
#include "naval/states/frame/LobbyRender.h"
#include "naval/states/frame/TopMenuRender.h"
#include "naval/states/lobby/LobbyRace.h"
#include "naval/states/lobby/LobbySteps.h"
#include "naval/states/lobby/StateLobby.h"
#include "platform/storage/Settings.h"
#include "player/server/IServerAPI.h"
#include "screens/leaders/FriendsRender.h"
#include "screens/tabs/ScrollerScreens.h"
#include "shop/Shop.h"
#include "shop/rewards/RewardMaster.h"

namespace Tessaron {
namespace {

/// A name that contains this lets the limited offer show again.
constexpr auto testersName = "TrialHand_GateKey";
// Each is the least number of won battles, compared with `>=`. A player with 2 wins has the ship
// page, the island and attacks on rivals, but not yet the button that tops up gold.
constexpr int winsForShipPage = 1, winsForIsland = 2, winsForRivals = 2, winsForShop = 5;

} // namespace

// The standings come by value, so the coroutine keeps its own copy across its pauses.
Routine StateLobby::LoadLeaderboadData(Standings standings) {
    LoadFirstPage(standings);
    // Without an opponent's id in the standings, a neighbour from the same standings becomes the
    // default target.
    defultUserForAttack =
        standings.opponent.IDUser.empty() ? LobbySteps::Neighbour(standings) : standings.opponent;
    if (const auto track = lobbyRender->RaceTrack()) {
        race = Make<LobbyRace>(game, track, standings.playerRow.position);
        co_await race->SetUp();
    }

    LoadTopBar();
    renderDownMenu = Make<DownmenuRender>(game->Store->Screen("Downmenu"));
    renderDownMenu->OpenShipUpgrader()->interactable = UserInfo().Stats.FightsWin >= winsForShipPage;
    renderDownMenu->OpenBaza()->interactable = UserInfo().Stats.FightsWin >= winsForIsland;
    co_await NextFrame();

    Log::AddEvent("Leaderboads", "FinishedLoad", "Scores");
    // `LoadFirstPage` has shown the board. Where there is a race it is hidden again, but only now,
    // after the bars are in place.
    if (race)
        lobbyRender->Leaderboard().Hide();
}

void StateLobby::LoadFirstPage(const Standings& standings) {
    lobbyRender = Make<LobbyRender>(game->Store->Screen("Lobby"));
    mainScroller->SetPositionScreen(0, lobbyRender->Root());
    auto& board = lobbyRender->Leaderboard();
    board.Show();
    lobbyRender->Friends().Hide();
    for (Button* unused :
         {&lobbyRender->GoogleGame(), &lobbyRender->FriendButton(), &lobbyRender->AchievmentButton()})
        unused->GetNode().SetActive(false);
    standings.ShowOn(board);

    // Below two wins nothing is attached here, so choosing a rival on the board starts no attack
    // from this page.
    if (UserInfo().Stats.FightsWin >= winsForRivals)
        board.AttackAtPlayer.Add(*this, [this](const std::string& id, const std::string& name) {
            StartAttack(AttackWhenLoaded({.IDUser = id, .NameUser = name}, ModeBattle::Classic));
        });
    board.onCallChangeNickname.Add(*this, [this] { Rename(); });
    lobbyRender->StartFight().onClick.Add(*this, [this] { RequestAttack(ModeBattle::Classic); });
    // The progress display is looked up when the board is shown, not captured now, because
    // `ShowProgressUnlockItem` may since have replaced or dismissed it.
    lobbyRender->onBoardShown.Add(*this, [this] {
        if (renderProgressUnlockItem)
            renderProgressUnlockItem->Reopen();
    });
}

// The board takes the new name at once. For an ordinary name that is all; otherwise the mark of
// today's offer is deleted before the reload, so that the fresh lobby starts without it.
void StateLobby::Rename() {
    OpenRename("Name", [this](const std::string& name) {
        lobbyRender->Leaderboard().ChangePlayerName(name);
        if (!Strings::Contains(name, testersName))
            return;
        The<Settings>().Delete("LimitedOfferShownToday");
        Reload();
    });
}

// Runs at every loading, but makes the bar only if there is none. Everything below the creation
// must therefore also be right for a bar that already served another user.
void StateLobby::LoadTopBar() {
    Log::Info("Leaderboads_StartLoad_ResourceInfo");
    if (!topMenuResource)
        MakeTopBar();
    auto& bar = *topMenuResource;
    // A new loading of the game makes a new user.
    game->User->onChangedInfo.Replace(bar,
                                      [&bar](CommanderInfo& record) { bar.ShowGain(record.MoneyPoint); });
    RewardMaster::FlyCoinsTo(bar);

    bar.Show();
    bar.UpdateSibling(0);
    bar.SetFlags(UserInfo().Experience, false);
    bar.SetGold(UserInfo().MoneyPoint, false);
    // Both branches are needed: a kept bar may still show the button from a user with 5 wins when
    // the next one has 4.
    UserInfo().Stats.FightsWin >= winsForShop ? bar.ShowTopUpGold() : bar.HideTopUpGold();
    Log::Info("ResourceInfo_FinishedLoad_ResourceInfo");
}

// The settings screen is made together with the bar and dismissed together with it in
// `DeleteAccount`. `ShowSettings` relies on this and uses both without a check.
void StateLobby::MakeTopBar() {
    topMenuResource = Make<TopMenuRender>(game->Store->Screen("ResourceInfo"));
    topMenuResource->onTopUpGold.Add(*this, [this] { OpenShop(); });
    topMenuResource->onSettings.Add(*this, [this](bool on) { ShowSettings(on); });

    settingsScreen = Make<GameSettingsRender>(game->Store->Screen("Settings"));
    settingsScreen->AddClose([this] { ShowSettings(false); });
    WireSettings(*settingsScreen, game,
                 {.onReload = [this] { GoToChangeUser(); }, .onDeleteAccount = [this] { DeleteAccount(); }});
}

// Also answers before `MakeTopBar` has run, when there is no screen yet.
bool StateLobby::ShowsSettings() const {
    return settingsScreen && settingsScreen->IsShown();
}

// The bar also serves the battle, in which neither the settings nor the shop may open.

void StateLobby::ShowSettings(bool shown) {
    // Outside the lobby a request to open becomes a request to close, so the bar's own settings
    // state is set back as well instead of staying open.
    shown = shown && lobbyRender;
    topMenuResource->SetSettingsOpen(shown);
    shown ? settingsScreen->Show() : settingsScreen->Hide();
}

void StateLobby::OpenShop() {
    if (!lobbyRender)
        return;
    game->Shop->Open();
    // `LoadTopBar` puts the bar at 0. It is raised after the shop has opened, so that it lies over
    // the windows.
    topMenuResource->UpdateSibling(TopMenuRender::overWindows);
}

// The pages go first: they store things as they end.
void StateLobby::DeleteAccount() {
    TearDown();
    Dismiss(settingsScreen);
    Dismiss(topMenuResource);
    // A player who is not signed in to the social platform is sent with the id of an empty
    // `UserData`.
    game->Server->DeleteAccount(UserInfo().ID, game->SocialPlatform->localUser().value_or(UserData()).id)
        .Run();
    // The battle belonged to the deleted account, so it is dropped before the lobby loads again.
    // `LoadOffer`, for one, asks for nothing while a last battle is set.
    game->User->lastFight.reset();
    Reload();
}

} // namespace Tessaron
