#pragma once

#include "lobby/settings/SettingsWindow.h"

namespace Tessaron {

/// Those in which the naval game has texts.
std::vector<std::string> LanguagesAtSea();

/// The naval game's settings window: it has no profile, and its two privacy buttons open web pages.
class GameSettingsRender : public SettingsWindow {
public:
    explicit GameSettingsRender(const Ref<Node>& pattern);

    std::vector<std::string> Languages() const override { return LanguagesAtSea(); }

private:
    /// Without an address the button is hidden, and the answer is false.
    bool Link(Button& button, const std::string& service);
};

} // namespace Tessaron
