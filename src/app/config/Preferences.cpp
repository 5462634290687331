/*
 * Keeps the player's choices in the settings store. A switch stores its value first and then calls
 * its Apply function, which reads the store again and sets the device. Outlast() holds the values
 * in memory while the store is emptied.
 */
#include "app/config/Preferences.h"

#include "engine/core/Strings.h"
#include "engine/sound/Sounds.h"
#include "platform/device/Vibrator.h"
#include "platform/storage/Settings.h"

namespace {

constexpr auto volumeKey = "Volume", vibrationKey = "Vibration", languageKey = "Language";

} // namespace

void Preferences::ApplySound() {
    The<Sounds>().SetGlobalVolume(The<Settings>().GetFloat(volumeKey, 1));
}

void Preferences::ApplyVibration() {
    // Any other text, an empty one too, turns vibration off.
    The<Vibrator>().enabled = Strings::EqualsIgnoringCase(The<Settings>().GetText(vibrationKey), "True");
}

void Preferences::SwitchSound(bool on) {
    The<Settings>().SetFloat(volumeKey, on ? 1 : 0);
    ApplySound();
}

void Preferences::SwitchVibration(bool on) {
    The<Settings>().SetText(vibrationKey, Strings::ToText(on));
    ApplyVibration();
}

std::string Preferences::Language(const std::string& unlessChosen) {
    return The<Settings>().GetText(languageKey, unlessChosen);
}

void Preferences::ChooseLanguage(const std::string& language) {
    The<Settings>().SetText(languageKey, language);
}

void Preferences::Outlast(const std::function<void()>& emptying) {
    auto& settings = The<Settings>();
    const float volume = settings.GetFloat(volumeKey, 1);
    const auto vibration = settings.GetText(vibrationKey);
    const auto language = settings.GetText(languageKey);
    emptying();
    settings.SetFloat(volumeKey, volume);
    settings.SetText(vibrationKey, vibration);
    // Where no language was chosen none is written, so that Language() goes on returning its
    // fallback.
    if (!language.empty())
        settings.SetText(languageKey, language);
}
