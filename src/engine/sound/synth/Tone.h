#pragma once

#include <vector>

#include "engine/fields/Fields.h"

namespace Synth {

enum class Wave { Sine, Triangle, Saw, Square, Noise, Pluck };
enum class Filter { Off, Low, Band, High };

/// One layer of an instrument: a wave with its pitch, envelope and filter. Times are in seconds.
struct Tone {
    Wave wave = Wave::Sine;
    float gain = 1;

    float ratio = 1; ///< Of the note's pitch.
    float hz = 0;    ///< A pitch of its own, whatever the note.
    float sweep = 1; ///< Starts at this multiple of its pitch and settles within `sweepTime`.
    float sweepTime = 0.05f;
    float glide = 0;   ///< Octaves a second.
    float vibrato = 0; ///< Share of the pitch.
    float tremolo = 0; ///< Share of the gain.
    float wobble = 5;  ///< Swings a second of both.

    float attack = 0.002f;
    float decay = 0;   ///< Until it has died away; 0 holds it.
    float release = 0; ///< After the end of the note; 0 lets a decaying tone ring out.

    Filter filter = Filter::Off;
    float cutoff = 0; ///< 0 follows the pitch, which is how noise gets one.
    float resonance = 0.7f;
    float opening = 0; ///< How far the cutoff follows the envelope, as in a horn.

    /// How long it sounds for a note that is held so long.
    float Length(float held) const;
    /// 0…1 at a time since the note began.
    float Envelope(float time, float held) const;

    FIELDS(wave, gain, ratio, hz, sweep, sweepTime, glide, vibrato, tremolo, wobble, attack, decay, release,
           filter, cutoff, resonance, opening)
};

using Instrument = std::vector<Tone>;

} // namespace Synth
