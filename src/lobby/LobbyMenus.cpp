/*
 * Makes the lobby's top bar, settings window and bottom tabs, and carries out what the player does
 * in them. Making the bar also makes the settings window, so the one is there whenever the other
 * is, and their handlers use each other. The bottom menu is made apart from them and opens the
 * tabs that the player's fights have earned. The tab handlers show their own page and put others
 * away. Deleting the account takes the pages and both windows down before it clears the player's
 * data, and then loads the lobby anew.
 */
#include "app/store/ITessaronStore.h"
#include "app/user/User.h"
#include "engine/scene/Templates.h"
#include "foundation/log/Log.h"
#include "foundation/ui/forms/Form.h"
#include "lobby/StateOrvikLobby.h"
#include "lobby/leaders/OrvikLeaderboardRender.h"
#include "lobby/page/OrvikLobbyRender.h"
#include "lobby/settings/GameSettingsRender.h"
#include "lobby/settings/SettingsWiring.h"
#include "platform/device/Device.h"
#include "platform/storage/Settings.h"
#include "player/local/FakeServerAPI.h"
#include "progression/avatars/AvatarManager.h"
#include "progression/backpack/InventoryPanel.h"
#include "progression/troops/UpgradeTroopRender.h"
#include "screens/loading/LoadTipUI.h"
#include "screens/registry/GameRegister.h"
#include "screens/tabs/DownMenuUI.h"
#include "screens/tips/Tip.h"
#include "screens/top/TopMenuUI.h"
#include "settlement/page/StateOrvikBazaUpgrade.h"
#include "shop/rewards/RewardMaster.h"

namespace {

constexpr int topBarOverOffers = 35;
constexpr int winsForTopUp = 5;
constexpr int mapWinsForBackpack = 4;

} // namespace

// Can run again with a bar already there: the bar is kept, its user handler is replaced, and its
// numbers are set from the current profile.
void StateOrvikLobby::LoadTopBar() {
    Log::Info("Leaderboads_StartLoad_ResourceInfo");
    if (!topMenuResource)
        MakeTopBar();
    auto& bar = *topMenuResource;
    // A new loading of the game makes a new user.
    game->User->onChangedInfo.Replace(bar, [this](CommanderInfo&) { ShowGold(); });
    bar.Show();
    bar.SetFlags(UserInfo().Experience, false);
    bar.SetGold(UserInfo().MoneyPoint, false);
    bar.StartUpdate();
    // Five wins are enough for the button, while four still hide it.
    UserInfo().Stats.FightsWin >= winsForTopUp ? bar.ShowTopUpGold() : bar.HideTopUpGold();
    Log::Info("ResourceInfo_FinishedLoad_ResourceInfo");
}

// Called while there is no bar, so the handlers below are added once to each bar.
void StateOrvikLobby::MakeTopBar() {
    topMenuResource = Make<TopMenuUI>(game->Store->Screen("ResourceInfo"));
    auto& bar = *topMenuResource;
    RewardMaster::FlyCoinsTo(bar);
    bar.onTopUpGold.Add(bar, [&bar] { bar.UpdateSibling(topBarOverOffers); });
    bar.onSettings.Add(*this, [this](bool on) { ShowSettings(on); });
    bar.SetAvatar(AvatarManager::Instance()->GetSprite());
    // The bar is already stored by now, which the window's handlers for closing and for the avatar
    // count on.
    MakeSettings();
}

// Runs whenever the user's info changes, and lifts the bar first so that the new amount is seen
// above an open offer.
void StateOrvikLobby::ShowGold() {
    topMenuResource->UpdateSibling(topBarOverOffers);
    topMenuResource->SetGold(UserInfo().MoneyPoint, true);
}

void StateOrvikLobby::MakeSettings() {
    settingsScreen = Make<GameSettingsRender>(game->Store->Screen("Settings"));
    auto& window = *settingsScreen;
    WireSettings(
        window, game,
        {.onLanguage = [this] { GoToChangeUser(); }, .onDeleteAccount = [this] { DeleteAccount(); }});
    window.AddClose([this] { ShowSettings(false); });
    window.SubcribeChangeNickname([this] { Rename(); });
    window.SubscribeCloudSave(game->SocialPlatform->Name() == "googlegame",
                              [this](bool) { SignInForCloudSave(); });
    // The server changes the profile first, because the gold and the picture are read back from it
    // afterwards. A face that costs nothing leaves the shown gold alone.
    window.SubcribeChangeAvatar([this](const std::string& avatarID, int cost) {
        LocalServer()->ChangeAvatar(avatarID, cost);
        if (cost > 0)
            topMenuResource->SetGold(UserInfo().MoneyPoint, true);
        topMenuResource->SetAvatar(AvatarManager::Instance()->GetSprite());
    });
}

void StateOrvikLobby::ShowSettings(bool shown) {
    // The bar also serves the battle, which has no pages that the settings could act on.
    shown = shown && lobbyRender;
    // Set after the request was narrowed above, so that an opening refused in battle also marks
    // the settings as closed on the bar.
    topMenuResource->SetSettingsOpen(shown);
    if (shown) {
        // The window is kept between openings, so name and gold are handed over afresh, before it
        // is seen.
        settingsScreen->SetNickname(UserInfo().Name);
        settingsScreen->WireAvatar(UserInfo().MoneyPoint);
        settingsScreen->Show();
    } else if (settingsScreen->IsShown()) {
        settingsScreen->Hide();
    }
}

// The message to send follows from the device, the reload from the name of the social platform. On
// a device that is neither of the two no message goes out, and under another platform name the
// user stays as he is.
void StateOrvikLobby::SignInForCloudSave() {
    Log::AddEvent("CloudSave", "Press", game->SocialPlatform->Name());
    if (The<Device>().platform == PlatformKind::IOS)
        game->startObject->SendMessage("AuthGameCenterUser");
    else if (The<Device>().platform == PlatformKind::Android)
        game->startObject->SendMessage("AuthGoogleGameUser");
    if (const auto name = game->SocialPlatform->Name(); name == "googlegame" || name == "gamecenter")
        GoToChangeUser();
}

// The pages go first: they save as they end, and would bring the old village and map back.
void StateOrvikLobby::DeleteAccount() {
    ShowLoadingTip(*game, 0);
    TearDown();
    Dismiss(settingsScreen);
    Dismiss(topMenuResource);

    // With nobody signed in on the social platform, the id of an empty UserData goes along.
    game->Server->DeleteAccount(UserInfo().ID, game->SocialPlatform->localUser().value_or(UserData()).id)
        .Run();
    The<Settings>().DeleteAll();
    // The user object is still in use here. A fight left in it would make LobbyOffers hold back
    // the new player's offers until his fourth win on the map.
    game->User->lastFight.reset();
    // The manager keeps which faces are unlocked, so it is replaced by a fresh one from the
    // template instead of being reset.
    AvatarManager::Instance()->GetNode().Destroy();
    Instantiate(The<Templates>().Find("avatars/Manager"));
    RestartLoadlobby();
}

void StateOrvikLobby::LoadTabs() {
    renderDownMenu = Make<DownMenuUI>(game->Store->Screen("Downmenu"));
    OpenEarnedTabs();
}

void StateOrvikLobby::OpenEarnedTabs() {
    // The village's tutorial holds the tabs, and gives them back itself.
    if (!renderDownMenu->OpenMap()->interactable)
        return;
    const auto& stats = UserInfo().Stats;
    // One finished fight opens the troops but not the base. A second one opens both, and so do two
    // wins on the map.
    const bool hasBase = stats.FightsFinish > 1 || stats.HexMapWinBattle > 1;
    renderDownMenu->OpenBaza()->interactable = hasBase;
    renderDownMenu->OpenUnitUpgrader()->interactable = hasBase || stats.FightsFinish > 0;
    // This tab is opened here but not closed again, unlike the two above, which are set either
    // way.
    if (stats.HexMapWinBattle >= mapWinsForBackpack)
        renderDownMenu->OpenBackpack()->interactable = true;
}

// Runs when the tab is chosen and also when it is left. Leaving hides the page and saves nothing.
void StateOrvikLobby::OnMapTab(bool on) {
    if (IsChangingLevel())
        return;
    The<GameRegister>().Post(TutorialActions::EnterLeaderboad);
    lobbyRender->Mute(on);
    if (!on)
        return lobbyRender->Hide();

    lobbyRender->Show();
    SaveCampaign();
    if (UserInfo().Stats.FightsWin == 1)
        StoreTips::Hide("Tip.CanEnterLeaderboad");
    // The map and the leaderboard share this page, so the leaderboard shows when there is no map.
    Map() ? lobbyRender->Leaderboard().Hide() : ShowLeaderboard();
    upgradeTroopRender->Hide();
}

// Leaving the tab hides the village alone. The other pages are put away on the way in.
void StateOrvikLobby::OnBaseTab(bool on) {
    if (IsChangingLevel())
        return;
    The<GameRegister>().Post(TutorialActions::EnterBaza);
    if (on) {
        lobbyRender->Hide();
        upgradeTroopRender->Hide();
        Log::AddEvent("Leaderboads", "PressOpen", "Baza");
    }
    BasePage()->Visible(on);
}

void StateOrvikLobby::OnBackpackTab(bool on) {
    lobbyRender->Mute(on); // The backpack opens over the map, and keeps its music.
    if (!on) {
        if (inventory)
            inventory->Close();
        return;
    }
    // The panel is made at the first visit and kept, so leaving the tab before that has nothing to
    // close.
    if (!inventory) {
        inventory = Form::Create(game->Store->Screen("Inventory"), "Canvas")->Get<InventoryPanel>();
        // The backpack is no page: its tab would stay chosen, and could not open it again.
        inventory->closeButton->onClick.Add(*this, [this] { renderDownMenu->OpenMap()->SetOn(true); });
    }
    lobbyRender->Show();
    upgradeTroopRender->Hide();
    // Given at each opening, since the kept panel would otherwise go on with the profile of an
    // earlier visit.
    inventory->userInfo = game->User->Info.Get();
    inventory->Open();
}
