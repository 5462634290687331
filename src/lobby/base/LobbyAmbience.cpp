/*
 * Plays two named sounds as a pair at half volume and stops both with the same optional fade.
 */
#include "lobby/base/LobbyAmbience.h"

#include "engine/sound/Sounds.h"

namespace {
constexpr std::array ambientSounds{"ambientTavern", "ambientPirates"};
}

void LobbyAmbience::Play() {
    // One of them still sounding is enough to leave both alone.
    if (std::ranges::any_of(ambientSounds, [](const char* name) { return The<Sounds>().IsPlaying(name); }))
        return;
    for (const char* name : ambientSounds)
        The<Sounds>().Play(name, {.volume = 0.5f});
}

void LobbyAmbience::Stop(std::optional<float> fadeSeconds) {
    for (const char* name : ambientSounds)
        The<Sounds>().Stop(name, fadeSeconds);
}
