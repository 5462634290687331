#pragma once

#include "engine/core/Ref.h"

#include <functional>

class Game;
class SettingsWindow;

/// What a lobby has to do itself when a setting changes.
struct SettingsEffects {
    /// Another language has been set and stored.
    std::function<void()> onLanguage;
    /// The player has confirmed that the account is to go.
    std::function<void()> onDeleteAccount;
};

/// Gives sound, vibration, language, contact and the deleting of the account their state and their effect.
void WireSettings(SettingsWindow& window, const Ref<Game>& game, SettingsEffects effects);
