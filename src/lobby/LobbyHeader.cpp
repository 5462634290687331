/*
 * Runs the top bar and the settings window that opens from it. The constructor wires both once,
 * Show fills the bar from the player's record and starts its updates, and Hide closes what is open
 * and stops them. The numbers come from the record that the user holds, so that has to change
 * first before the bar can count to it.
 */
#include "lobby/LobbyHeader.h"

#include "app/Game.h"
#include "app/social/CreateSocialPlatform.h"
#include "app/store/ITessaronStore.h"
#include "app/user/User.h"
#include "foundation/log/Log.h"
#include "lobby/StateOrvikLobby.h"
#include "lobby/settings/GameSettingsRender.h"
#include "platform/device/Device.h"
#include "player/local/FakeServerAPI.h"
#include "progression/avatars/AvatarManager.h"
#include "screens/forms/ChangeNicknameRender.h"
#include "screens/top/TopMenuUI.h"
#include "shop/offers/ManagerRenderOffers.h"
#include "shop/rewards/RewardMaster.h"

namespace {

constexpr int winsForTopUp = 5;
/// A name that contains this makes a tester a veteran.
constexpr auto testersWord = "TrialHand_GateKey";

void MakeVeteran(CommanderInfo& player) {
    player.Experience = 10'000;
    player.Stats.FightsWin = player.Stats.FightsStart = player.Stats.HexMapWinBattle = 10;
    ManagerRenderOffers::ForgetOfferShown();
}

} // namespace

// The making of bar and settings reads game->Store, so game has to stay declared before them in
// the class. The parameter has been moved from and must not be used in its place.
LobbyHeader::LobbyHeader(Ref<Game> givenGame, SettingsEffects givenEffects)
    : game(std::move(givenGame)), effects(std::move(givenEffects)),
      bar(Make<TopMenuUI>(game->Store->Screen("ResourceInfo"))),
      settings(Make<GameSettingsRender>(game->Store->Screen("Settings"))) {
    RewardMaster::FlyCoinsTo(*bar);
    bar->onTopUpGold.Add(*this, [this] { bar->LiftOverWindows(); });
    // The battle has no pages that the settings could act on.
    bar->onSettings.Add(
        *this, [this](bool on) { ShowSettings(on && game->StateControllerGame.IsState<StateOrvikLobby>()); });
    WireSettings(*settings, game, effects);
    settings->AddClose([this] { ShowSettings(false); });
    WireProfile();
}

void LobbyHeader::WireProfile() {
    const auto showAvatar = [this] { bar->SetAvatar(AvatarManager::Instance()->GetSprite()); };
    showAvatar();
    // A free avatar leaves the gold display alone. The picture is fetched last, after the server
    // has been told of the choice.
    settings->SubcribeChangeAvatar([this, showAvatar](const std::string& avatarID, int cost) {
        game->Server.As<FakeServerAPI>()->ChangeAvatar(avatarID, cost);
        if (cost > 0)
            bar->SetGold(Me().MoneyPoint, true);
        showAvatar();
    });
    settings->SubcribeChangeNickname([this] { Rename(); });
    settings->SubscribeCloudSave(game->SocialPlatform->Name() == "googlegame",
                                 [this](bool) { SignInForCloudSave(); });
}

CommanderInfo& LobbyHeader::Me() const {
    return game->User->Profile();
}

void LobbyHeader::Show() {
    Log::Info("Leaderboads_StartLoad_ResourceInfo");
    // A new loading of the game makes a new user.
    game->User->onChangedInfo.Replace(*this, [this](CommanderInfo&) { ShowGold(); });
    bar->Show();
    bar->SetFlags(Me().Experience, false);
    bar->SetGold(Me().MoneyPoint, false);
    bar->StartUpdate();
    // With 4 wins the button for more gold is hidden, with 5 it is shown.
    Me().Stats.FightsWin >= winsForTopUp ? bar->ShowTopUpGold() : bar->HideTopUpGold();
    Log::Info("ResourceInfo_FinishedLoad_ResourceInfo");
}

void LobbyHeader::Hide() {
    ShowSettings(false);
    naming.reset();
    bar->Hide();
    bar->StopUpdate();
    bar->StopFlights();
}

// The gear is set even when nothing was open, so an opening refused during a battle turns it back
// as well. Name and gold are read anew on each opening, as both may have changed since the last.
void LobbyHeader::ShowSettings(bool shown) {
    bar->SetSettingsOpen(shown);
    if (shown) {
        settings->SetNickname(Me().Name);
        settings->WireAvatar(Me().MoneyPoint);
        settings->Show();
    } else if (settings->IsShown()) {
        settings->Hide();
    }
}

void LobbyHeader::Rename() {
    naming = AskForName(game, localNameKey, [this](const std::string& name) {
        settings->SetNickname(name);
        if (Strings::Contains(name, testersWord))
            MakeVeteran(Me());
        onRenamed.Raise(name);
    });
}

void LobbyHeader::ShowGold() {
    bar->LiftOverWindows();
    bar->SetGold(Me().MoneyPoint, true);
}

// The device picks the sign-in message, and one that is neither iOS nor Android gets none. The
// reload depends on the name of the social platform instead.
void LobbyHeader::SignInForCloudSave() const {
    const auto platform = game->SocialPlatform->Name();
    Log::AddEvent("CloudSave", "Press", platform);
    if (The<Device>().platform == PlatformKind::IOS)
        game->startObject->SendMessage("AuthGameCenterUser");
    else if (The<Device>().platform == PlatformKind::Android)
        game->startObject->SendMessage("AuthGoogleGameUser");
    if (platform == "googlegame" || platform == "gamecenter")
        effects.onReload();
}
