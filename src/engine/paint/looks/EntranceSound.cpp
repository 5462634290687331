/*
 * Starts a routine whenever it is enabled, which lets one frame pass before it plays the sound.
 */
#include "engine/paint/looks/EntranceSound.h"

#include "engine/sound/Sounds.h"
#include "engine/time/Waits.h"

COMPONENT(EntranceSound, sound)

Routine EntranceSound::Play() {
    co_await NextFrame();
    The<Sounds>().Play(sound);
}
