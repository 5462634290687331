#pragma once

#include "lobby/settings/SettingsWindow.h"

namespace Tessaron {

/// The naval game's settings window: it has no profile, and its two privacy buttons open web pages.
class GameSettingsRender : public SettingsWindow {
public:
    explicit GameSettingsRender(const Ref<Node>& pattern);
};

} // namespace Tessaron
