/*
 * Makes the sound and its volume fields that a node's data can set.
 */
#include "engine/sound/SoundLoop.h"

COMPONENT(SoundLoop, sound, volume)
