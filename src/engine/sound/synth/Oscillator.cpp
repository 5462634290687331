#include "engine/sound/synth/Oscillator.h"

#include <algorithm>
#include <cmath>
#include <numeric>

#include "platform/audio/Audio.h"

namespace Synth {
namespace {

float Triangle(float phase) {
    return 1 - 4 * std::abs((phase < 0.75f ? phase : phase - 1) - 0.25f);
}

/// A polynomial whose error lies 80 dB down, at a fraction of the price of the real thing.
float Sine(float phase) {
    float x = Triangle(phase), square = x * x;
    return x * (1.5703197f - square * (0.6421117f - square * 0.0718597f));
}

/// The jump is rounded over two samples, else its overtones fold back as a whistle.
float Saw(float phase, float step) {
    float value = 2 * phase - 1;
    if (phase < step)
        return value + (1 - phase / step) * (1 - phase / step);
    if (phase > 1 - step)
        return value - (1 + (phase - 1) / step) * (1 + (phase - 1) / step);
    return value;
}

float Square(float phase, float step) {
    return Saw(phase, step) - Saw(phase < 0.5f ? phase + 0.5f : phase - 0.5f, step);
}

} // namespace

Oscillator::Oscillator(Wave wave, float hz, uint32_t seed) : wave(wave), noise(seed * 2654435761u | 1) {
    if (wave == Wave::Pluck)
        Pluck(hz);
}

void Oscillator::Fill(std::span<float> samples, float hz) {
    float step = hz / AudioStream::rate;
    auto fill = [&](auto shape) {
        for (float& sample : samples) {
            sample = shape();
            phase += step;
            if (phase >= 1)
                phase -= 1;
        }
    };
    switch (wave) {
    case Wave::Sine:
        return fill([&] { return Sine(phase); });
    case Wave::Triangle:
        return fill([&] { return Triangle(phase); });
    case Wave::Saw:
        return fill([&] { return Saw(phase, step); });
    case Wave::Square:
        return fill([&] { return Square(phase, step); });
    case Wave::Noise:
        return fill([&] { return Noise(); });
    case Wave::Pluck:
        return fill([&] { return Ring(); });
    }
}

float Oscillator::Noise() {
    noise ^= noise << 13;
    noise ^= noise >> 17;
    noise ^= noise << 5;
    return static_cast<float>(static_cast<int32_t>(noise)) / 2147483648.f;
}

// The string is one period of samples that goes round and loses its overtones on the way.
void Oscillator::Pluck(float hz) {
    // Damping delays by half a sample; what is left of the period after whole samples is the fine tuning's.
    float period = AudioStream::rate / hz - 0.5f;
    string.resize(static_cast<size_t>(period - 0.1f));
    float rest = period - string.size();
    fineTuning = (1 - rest) / (1 + rest);

    constexpr float pluckedAt = 0.17f;
    float scratch = 0;
    for (size_t i = 0; i < string.size(); ++i) {
        float along = static_cast<float>(i) / string.size();
        scratch += 0.35f * (Noise() - scratch);
        string[i] = 1.6f * std::min(along / pluckedAt, (1 - along) / (1 - pluckedAt)) + 0.45f * scratch;
    }
    float mean = std::reduce(string.begin(), string.end()) / string.size();
    for (float& sample : string)
        sample -= mean;
}

float Oscillator::Ring() {
    float raw = string[place];
    float damped = (raw + lastRaw) / 2;
    lastTuned = fineTuning * (damped - lastTuned) + lastDamped;
    lastRaw = raw;
    lastDamped = damped;
    string[place] = lastTuned;
    if (++place == string.size())
        place = 0;
    return raw;
}

} // namespace Synth
