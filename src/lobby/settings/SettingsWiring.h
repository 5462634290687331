#pragma once

#include "engine/core/Owned.h"

#include <functional>

class ChangeNicknameRender;
class Game;
class SettingsWindow;

/// What a lobby has to do itself when a setting changes.
struct SettingsEffects {
    /// The game is to be loaded anew, in another language or for another user.
    std::function<void()> onReload;
    /// The player has confirmed that the account is to go.
    std::function<void()> onDeleteAccount;
};

/// Gives sound, vibration, language, contact and the deleting of the account their state and their effect.
void WireSettings(SettingsWindow& window, const Ref<Game>& game, SettingsEffects effects);

/// Asks the player for a new name. It is stored under `nameKey` and in the record; then `onRenamed` runs, and
/// the server is told.
Owned<ChangeNicknameRender> AskForName(const Ref<Game>& game, const std::string& nameKey,
                                       std::function<void(const std::string&)> onRenamed);
