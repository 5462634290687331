/*
 * Adds its node to the end of the listener list in Sounds and removes it again when disabled,
 * since the last entry is the one that hears.
 */
#include "engine/sound/AudioListener.h"

#include "engine/scene/Node.h"
#include "engine/sound/Sounds.h"

REGISTER_COMPONENT(AudioListener);

void AudioListener::OnEnable() {
    The<Sounds>().listeners.emplace_back(GetNode());
}

void AudioListener::OnDisable() {
    std::erase(The<Sounds>().listeners, &GetNode());
}
