/*
 * Renders one tone of a note, a block at a time: the oscillator fills the block, the filter shapes
 * it, and a gain ramp mixes it into both channels. Pitch, cutoff and target level are set once a
 * block; phase, filter state and level carry over, so blocks join smoothly.
 */
#include "engine/sound/synth/Voice.h"

#include <algorithm>
#include <cmath>

#include "engine/core/Math.h"
#include "platform/audio/Audio.h"

namespace Synth {
namespace {

// The upper bound stays below half the sample rate, where the filter's `tan` would run off to
// infinity.
float Playable(float hz) {
    return std::clamp(hz, 10.f, 0.4f * AudioStream::rate);
}

float SteadyPitch(const Tone& tone, const Note& note) {
    return Playable(tone.hz > 0 ? tone.hz : note.hz * tone.ratio);
}

} // namespace

Voice::Voice(const Tone& tone, const Note& note, uint32_t seed)
    : tone(&tone), note(&note), oscillator(tone.wave, SteadyPitch(tone, note), seed) {}

float Voice::Time() const {
    return static_cast<float>(blocksDone) * blockSize / AudioStream::rate;
}

float Voice::Pitch(float swing) const {
    float hz = SteadyPitch(*tone, *note) * (1 + tone->vibrato * swing);
    // After `sweepTime` about 5% of the detour is left (exp(-3)): a sweep of 2 has come down to
    // 1.05 times the pitch.
    if (tone->sweep != 1)
        hz *= 1 + (tone->sweep - 1) * std::exp(-3 * Time() / tone->sweepTime);
    if (tone->glide != 0)
        hz *= std::exp2(tone->glide * Time());
    return Playable(hz);
}

void Voice::AddNextBlock(Block& left, Block& right) {
    // Counted first, so the envelope is taken at the end of the block, where the ramp arrives.
    ++blocksDone;
    bool swings = tone->vibrato > 0 || tone->tremolo > 0;
    float swing = swings ? std::sin(2 * Math::pi * tone->wobble * Time()) : 0;
    float envelope = tone->Envelope(Time(), note->held);
    float hz = Pitch(swing);

    Block samples;
    oscillator.Fill(samples, hz);
    if (tone->filter != Filter::Off)
        ApplyFilter(samples, (tone->cutoff > 0 ? tone->cutoff : hz) * (1 - tone->opening * (1 - envelope)));

    // A tremolo of 0.4 swings the gain between 0.6 and 1.
    float target = envelope * tone->gain * note->gain * (1 - tone->tremolo * (1 + swing) / 2);
    float rise = (target - level) / blockSize;
    float toLeft = 1 - note->pan, toRight = 1 + note->pan;
    for (int i = 0; i < blockSize; ++i) {
        float sample = samples[i] * (level + rise * i);
        left[i] += sample * toLeft;
        right[i] += sample * toRight;
    }
    level = target;
}

// A state-variable filter, which stays stable however fast its cutoff moves.
void Voice::ApplyFilter(Block& samples, float cutoff) {
    float g = std::tan(Math::pi * Playable(cutoff) / AudioStream::rate);
    float damping = 1 / tone->resonance;
    float scale = 1 / (1 + g * (g + damping));
    Filter kind = tone->filter;
    for (float& sample : samples) {
        float high = (sample - (damping + g) * bandState - lowState) * scale;
        float band = g * high + bandState;
        float low = g * band + lowState;
        bandState = band + g * high;
        lowState = low + g * band;
        sample = kind == Filter::Low ? low : kind == Filter::Band ? band * damping : high;
    }
}

} // namespace Synth
