#pragma once

#include "lobby/settings/SettingsWindow.h"

namespace Tessaron {

/// The naval game's settings window: it has no profile, and its two privacy buttons open web pages.
class GameSettingsRender : public SettingsWindow {
public:
    explicit GameSettingsRender(const Ref<Node>& pattern);

    std::vector<std::string> Languages() const override;

private:
    /// Without an address the button is hidden, and the answer is false.
    bool Link(Button& button, const std::string& service);
};

} // namespace Tessaron
