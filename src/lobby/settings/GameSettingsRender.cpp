/*
 * Adds the player's profile, avatars, consent dialogs and cloud save to the common settings
 * window. Showing it starts on the profile tab and takes touches away from the map and the 3D
 * world; hiding it gives them back. A chosen avatar comes back through the callback of WireAvatar,
 * which renews the picture and returns to the profile. The avatar manager is unloaded whenever the
 * avatar tab gives way to the profile or the window hides.
 */
#include "lobby/settings/GameSettingsRender.h"

#include "app/consent/UserConsentManager.h"
#include "engine/paint/Label.h"
#include "lobby/hexmap/views/HexCellRender.h"
#include "platform/device/Device.h"
#include "progression/avatars/AvatarManager.h"
#include "screens/blockers/ClickBlockers.h"

namespace {

// Both ways of input are switched here together, so Show and Hide must stay a pair: a Show without
// its Hide leaves the map without touches.
void LetWorldTakeTouches(bool takes) {
    auto& map = The<Orvik::Hexmap::MapInput>();
    map.activate = map.isDragEnabled = takes;
    (takes ? ClickBlockers::DisableBlockClick3D : ClickBlockers::EnableBlockClick3D)("unknown");
}

} // namespace

GameSettingsRender::GameSettingsRender(const Ref<Node>& pattern) : SettingsWindow(pattern) {
    settings->changeAvatar->onClick.Add(*this, [this] { ShowAvatars(); });
    settings->terms->onClick.Add(*this, AskGDPRConsent);
    settings->policy->onClick.Add(*this, AskCMPConsent);
    ShowChosenAvatar();
}

void GameSettingsRender::Show() {
    SettingsWindow::Show();
    ShowProfile();
    LetWorldTakeTouches(false);
    // Asked at each showing, so the button follows what the consent manager says at that moment.
    settings->policy->GetNode().SetActive(UserConsentManager::Instance().NeedShowCmpButton());
}

void GameSettingsRender::Hide() {
    SettingsWindow::Hide();
    LetWorldTakeTouches(true);
    AvatarManager::Instance()->Unload();
}

void GameSettingsRender::Dismiss() {
    // The first dismissal on the avatar tab just changes the tab; the window itself closes on the
    // next one, from the profile.
    settings->avatarTab->ActiveSelf() ? ShowProfile() : SettingsWindow::Dismiss();
}

void GameSettingsRender::ShowAvatars() {
    settings->profileTab->SetActive(false);
    settings->avatarTab->SetActive(true);
}

void GameSettingsRender::ShowProfile() {
    settings->avatarTab->SetActive(false);
    settings->profileTab->SetActive(true);
    AvatarManager::Instance()->Unload();
}

Routine GameSettingsRender::ShowGDPRConsent() {
    return UserConsentManager::Instance().ShowGdprWindow(true);
}

Routine GameSettingsRender::ShowCMPConsent() {
    return UserConsentManager::Instance().ShowCmpFromSettings();
}

void GameSettingsRender::SetNickname(const std::string& name) {
    // The search covers the button's whole line, and a line without a label is passed over.
    if (const auto label = settings->changeNickname->GetNode().Parent()->GetInChildren<Label>(Among::All))
        label->ShowPlainText(name);
}

void GameSettingsRender::WireAvatar(int gold) {
    AvatarManager::Instance()->Init(gold, *this, [this](const std::string&) {
        ShowChosenAvatar();
        ShowProfile();
    });
}

void GameSettingsRender::ShowChosenAvatar() {
    settings->avatarImage->overrideSprite = AvatarManager::Instance()->GetSprite();
}

void GameSettingsRender::SubcribeChangeAvatar(std::function<void(const std::string&, int)> onChangeAvatar) {
    // The event brings the cost alone, so the id is read from the manager when the event fires.
    // Replace keeps a second subscription from calling back twice.
    AvatarManager::Instance()->OnSelectionChanged.Replace(
        *this, [onChangeAvatar](int cost) { onChangeAvatar(AvatarManager::Instance()->selectedId, cost); });
}

void GameSettingsRender::SubcribeChangeNickname(std::function<void()> onChange) {
    settings->changeNickname->onClick.Replace(*this, std::move(onChange));
}

void GameSettingsRender::SubscribeCloudSave(bool currentState, std::function<void(bool)> onChange) {
    // The parent node is the whole line, so the caption goes together with the toggle.
    settings->cloudSave->GetNode().Parent()->SetActive(The<Device>().platform != PlatformKind::Desktop);
    Subscribe(*settings->cloudSave, currentState, std::move(onChange));
}
