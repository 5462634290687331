#pragma once

#include "engine/paint/Image.h"
#include "engine/ui/controls/Button.h"
#include "engine/ui/controls/DropDown.h"
#include "engine/ui/controls/Toggle.h"
#include "foundation/ui/Screen.h"

class GameSettings : public Component {
public:
    Required<Toggle> sound, vibration;
    Required<DropDown> languages;
    Required<Button> policy, terms, deleteAccount;
    /// Its parent is its whole line, and is hidden without an address.
    Required<Button> contactus;

    // Only a window with a profile has these.
    /// Its parent is its whole line.
    Ref<Toggle> cloudSave;
    /// The first label under its parent shows the name.
    Ref<Button> changeNickname;
    Ref<Button> changeAvatar;
    Ref<Node> profileTab, avatarTab;
    Ref<Image> avatarImage;

    void Fields(FieldVisitor& v) override;
};

/// The controls that every settings window has. It keeps no setting: each control calls back.
class SettingsWindow : public ScreenOf<GameSettings> {
public:
    /// It starts hidden.
    explicit SettingsWindow(const Ref<Node>& pattern);

    /// Over the windows that are up.
    virtual void Show();
    virtual void Hide() { Screen::Hide(); }
    bool IsShown() const { return root->ActiveSelf(); }

    void SubcribeSound(bool currentState, std::function<void(bool)> onSound);
    void SubcribeVibration(bool currentState, std::function<void(bool)> onVibration);
    /// The languages that the game can offer.
    virtual std::vector<std::string> Languages() const;
    /// The list shows what each language calls itself, and answers with the name that it was given.
    void AddLanguages(std::vector<std::string> languagesName, const std::string& currentLanguage,
                      std::function<void(const std::string&)> onSelect);
    void AddContact(std::string mail, std::string subject, std::string body);
    void SubcribeDeleteAccount(std::function<void()> onRemove);
    /// Called when the player has dismissed it.
    void AddClose(std::function<void()> onClose) { onDismissed.Add(*this, std::move(onClose)); }
    void Dismiss() override;

protected:
    void Subscribe(Toggle& toggle, bool currentState, std::function<void(bool)> onChange);

private:
    Event<> onDismissed;
};
