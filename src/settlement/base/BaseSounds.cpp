/*
 * Plays a base page's ambience and single sounds while it is switched on, and keeps queued sounds
 * for later.
 */
#include "settlement/base/BaseSounds.h"

#include "foundation/sound/SoundPlayer.h"

BaseSounds::~BaseSounds() {
    if (on)
        Switch(false);
}

void BaseSounds::Switch(bool next) {
    // Set before the loops, because Play asks it.
    on = next;
    for (const char* ambience : {"cryBird", "ambientBaza"}) {
        if (on)
            Play(ambience);
        else
            SoundPlayer::StopSound(ambience);
    }
    // The queue is emptied as it is read, so a waiting sound plays once and not again at the next
    // switch.
    if (on)
        for (const auto& name : std::exchange(waiting, {}))
            Play(name);
}

void BaseSounds::Play(const std::string& name) const {
    if (on)
        SoundPlayer::PlaySound(name);
}

void BaseSounds::PlayOrQueue(const std::string& name) {
    if (on)
        Play(name);
    else
        waiting.push_back(name);
}
