/*
 * Passes each request on to the play it refers to; with an empty reference nothing happens,
 * nothing is playing and the name is empty.
 */
#include "engine/sound/Sound.h"

#include "engine/sound/PlayingSound.h"

bool Sound::IsPlaying() const {
    return playing && playing->IsPlaying();
}

std::string Sound::Name() const {
    return IsPlaying() ? playing->item.name : "";
}

void Sound::Stop(std::optional<float> fadeSeconds) const {
    if (playing)
        playing->Stop(fadeSeconds);
}

void Sound::Pause() const {
    if (playing)
        playing->SetPaused(true);
}

void Sound::Resume() const {
    if (playing)
        playing->SetPaused(false);
}
