#pragma once

#include <functional>
#include <string>

/// What the player has chosen in the settings window. It stays on the device, whoever plays there.
namespace Preferences {

/// Sound and vibration are as they were chosen last.
void ApplySound();
void ApplyVibration();

void SwitchSound(bool on);
void SwitchVibration(bool on);

/// The folder of its texts; the given one where the player has chosen none.
std::string Language(const std::string& unlessChosen);
void ChooseLanguage(const std::string& language);

/// Stores all choices again after `emptying` the settings.
void Outlast(const std::function<void()>& emptying);

} // namespace Preferences
