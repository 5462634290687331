#pragma once

#include "lobby/settings/SettingsWindow.h"

/// The settings with the player's name and face. While it is up, neither map nor village takes a touch.
class GameSettingsRender : public SettingsWindow {
public:
    explicit GameSettingsRender(const Ref<Node>& pattern);

    /// Always on the profile tab.
    void Show() override;
    void Hide() override;
    /// The cross of the faces leads back to the profile.
    void Dismiss() override;
    void ShowAvatars();
    void ShowProfile();

    /// The two dialogs of consent, as a player sees them who has answered before.
    static Routine ShowGDPRConsent();
    static Routine ShowCMPConsent();
    /// The same for a button, which does not wait.
    static void AskGDPRConsent() { Launch(ShowGDPRConsent()); }
    static void AskCMPConsent() { Launch(ShowCMPConsent()); }
    void SetNickname(const std::string& name);
    /// Tells the avatars what the player can spend.
    void WireAvatar(int gold);

    /// With the price that is still to be charged.
    void SubcribeChangeAvatar(std::function<void(const std::string& id, int cost)> onChangeAvatar);
    void SubcribeChangeNickname(std::function<void()> onChange);
    /// Its line is hidden on a desktop, which has nothing to sign in to.
    void SubscribeCloudSave(bool currentState, std::function<void(bool)> onChange);

private:
    void ShowChosenAvatar();
};
