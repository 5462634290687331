#pragma once

#include <vector>

#include "platform/audio/OpenAlMixer.h"

/// Mixes into memory instead of a sound card, so that what a player would hear can be measured.
class LoopbackAudio final : public OpenAlMixer {
public:
    LoopbackAudio();

    /// The next stretch of the mix at `AudioStream::rate`, left and right taking turns.
    std::vector<float> Render(float seconds);
};
