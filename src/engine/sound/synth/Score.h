#pragma once

#include <vector>

#include "engine/sound/synth/Tone.h"

namespace Synth {

struct Note {
    int instrument = 0; ///< Among those of the score.
    double start = 0;
    float held = 0;
    float hz = 440;
    float gain = 1;
    float pan = 0; ///< -1 left … 1 right.
};

/// A sound worked out note by note, ready to be performed. It holds all it needs, for another thread plays
/// it.
struct Score {
    std::vector<Instrument> instruments;
    std::vector<Note> notes; ///< By their start.
    double period = 0;       ///< When it begins again, if it loops.
    double length = 0;       ///< Until its last note has died away.
    float room = 0;          ///< How much of it echoes.
    bool stereo = false;
};

} // namespace Synth
