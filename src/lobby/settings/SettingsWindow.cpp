/*
 * Connects the controls of a settings window to callbacks and holds no setting itself. Whoever
 * builds the window passes each control its present state and a function for changes. Dismissing
 * hides the window first and then raises the event that AddClose listens to, whereas a plain Hide
 * tells nobody.
 */
#include "lobby/settings/SettingsWindow.h"

#include "engine/text/Localization.h"
#include "lobby/settings/Mail.h"

COMPONENT(GameSettings, sound, vibration, languages, policy, terms, deleteAccount, contactus, cloudSave,
          changeNickname, changeAvatar, profileTab, avatarTab, avatarImage)

SettingsWindow::SettingsWindow(const Ref<Node>& pattern) : ScreenOf(pattern, "Canvas") {
    Screen::Hide();
}

void SettingsWindow::Show() {
    Screen::Show();
    // The last sibling is drawn over the others, so a window opened later lies on top.
    root->SetAsLastSibling();
}

void SettingsWindow::Subscribe(Toggle& toggle, bool currentState, std::function<void(bool)> onChange) {
    // The state is set silently: it is what the setting already is, and must not come back as a
    // change made by the player.
    toggle.SetOnSilently(currentState);
    toggle.onValueChanged.Add(*this, std::move(onChange));
}

void SettingsWindow::SubcribeSound(bool currentState, std::function<void(bool)> onSound) {
    Subscribe(*settings->sound, currentState, std::move(onSound));
}

void SettingsWindow::SubcribeVibration(bool currentState, std::function<void(bool)> onVibration) {
    Subscribe(*settings->vibration, currentState, std::move(onVibration));
}

std::vector<std::string> SettingsWindow::Languages() const {
    return The<Localization>().Languages();
}

void SettingsWindow::AddLanguages(std::vector<std::string> languagesName, const std::string& currentLanguage,
                                  std::function<void(const std::string&)> onSelect) {
    auto& list = *settings->languages;
    for (const auto& name : languagesName)
        list.AddOptions({The<Localization>().OwnName(name)});
    const auto current = std::ranges::find(languagesName, currentLanguage);
    // The list works with positions. With the languages "en" and "de" and "de" as the current one
    // the value is 1; a current language that is not among them gives -1.
    list.SetValueSilently(current == languagesName.end() ? -1 : int(current - languagesName.begin()));
    if (onSelect)
        list.onValueChanged.Add(*this,
                                [languagesName, onSelect](int index) { onSelect(languagesName.at(index)); });
}

void SettingsWindow::AddContact(std::string mail, std::string subject, std::string body) {
    // Without an address the whole line is hidden, though the button is wired all the same.
    settings->contactus->GetNode().Parent()->SetActive(!mail.empty());
    settings->contactus->onClick.Add(*this, [=] { Mail::CreateEmail(mail, subject, body); });
}

void SettingsWindow::SubcribeDeleteAccount(std::function<void()> onRemove) {
    settings->deleteAccount->onClick.Replace(*this, std::move(onRemove));
}

void SettingsWindow::Dismiss() {
    Hide();
    onDismissed.Raise();
}
