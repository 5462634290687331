#pragma once

#include <cstdint>
#include <span>
#include <vector>

#include "engine/sound/synth/Tone.h"

namespace Synth {

/// The raw wave of a tone, between -1 and 1.
class Oscillator {
public:
    /// A string keeps the pitch it was plucked with.
    Oscillator(Wave wave, float hz, uint32_t seed);

    void Fill(std::span<float> samples, float hz);

private:
    float Noise();
    void Pluck(float hz);
    float Ring();

    Wave wave;
    float phase = 0;
    uint32_t noise;

    std::vector<float> string;
    size_t place = 0;
    float fineTuning = 0, lastRaw = 0, lastDamped = 0, lastTuned = 0;
};

} // namespace Synth
