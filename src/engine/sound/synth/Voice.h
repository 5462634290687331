#pragma once

#include <array>

#include "engine/sound/synth/Oscillator.h"
#include "engine/sound/synth/Score.h"

namespace Synth {

/// One tone of one note while it sounds.
class Voice {
public:
    /// Pitch, filter and envelope are worked out once for this many samples, a millisecond.
    static constexpr int blockSize = 32;
    using Block = std::array<float, blockSize>;

    Voice(const Tone& tone, const Note& note, uint32_t seed);

    void AddNextBlock(Block& left, Block& right);
    bool IsOver() const { return Time() >= tone->Length(note->held); }

private:
    float Time() const;
    float Pitch(float swing) const;
    void ApplyFilter(Block& samples, float cutoff);

    const Tone* tone;
    const Note* note;
    int blocksDone = 0;
    Oscillator oscillator;
    float level = 0;
    float bandState = 0, lowState = 0;
};

} // namespace Synth
