#pragma once

#include "engine/sound/Sounds.h"

/// The game's way to sound. A name is tried as it is and then in lower case; an unknown name plays nothing,
/// and where there is no audio at all nothing fails.
class SoundPlayer {
public:
    static Sound PlaySound(const std::string& sound);
    static Sound PlaySound(const std::string& sound, const Ref<Node>& transform);
    static Sound PlaySound(const std::string& sound, Vec3 position);
    static Sound PlaySound(const std::string& sound, float delay);
    /// Only while no sound of exactly that name is playing.
    static Sound PlayOneNumberSound(const std::string& sound, const Ref<Node>& transform);

    static void StopSound(const std::string& sound);
    static void StopSound(const Sound& playing) { playing.Stop(); }
    static void StopAll();
    static bool IsSoundPlaying(const std::string& sound);

    static void SetDelayToItem(const std::string& item, float delay);
    static void SetDelayToSubItems(const std::string& item, float delay);
    static float GetDelayToItem(const std::string& item);

    static float SoundsVolume();
    static void SetSoundsVolume(float volume);
    /// Of the menu's music, which starts anew when it is set.
    static float MusicVolume();
    static void SetMusicVolume(float volume);

    static void CheckListeners() {}
};
