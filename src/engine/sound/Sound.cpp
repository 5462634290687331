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
