#pragma once

#include "lobby/settings/SettingsWindow.h"

namespace Tessaron {

/// The naval game's settings window: it has no profile, and its two privacy buttons open web pages.
class GameSettingsRender : public SettingsWindow {
public:
    explicit GameSettingsRender(const Ref<Node>& pattern);

    /// Shows the window while the toggle is on. The window covers the toggle, so its close button switches
    /// that off.
    void FollowToggle(const Ref<Toggle>& toggle);
};

} // namespace Tessaron
