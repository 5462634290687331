/*
 * Works out how long a tone sounds and how loud it is at a given moment. The closing fade is timed
 * to reach 0 exactly at `Length`, so the two have to change together.
 */
#include "engine/sound/synth/Tone.h"

#include <algorithm>
#include <cmath>

namespace Synth {
namespace {

/// Anything that ends faster is heard as a click.
constexpr float shortestRelease = 0.01f;

float Ease(float t) {
    return glm::smoothstep(0.f, 1.f, t);
}

} // namespace

float Tone::Length(float held) const {
    float released = held + std::max(release, shortestRelease);
    if (decay <= 0)
        return released;
    return release > 0 ? std::min(attack + decay, released) : attack + decay;
}

float Tone::Envelope(float time, float held) const {
    // About ln(1000): after `decay` seconds the level is down to a thousandth.
    constexpr float sixtyDecibels = 6.9f;
    float level = time < attack ? Ease(time / attack) : 1;
    if (decay > 0 && time > attack)
        level *= std::exp(-sixtyDecibels * (time - attack) / decay);
    return level * Ease((Length(held) - time) / std::max(release, shortestRelease));
}

} // namespace Synth
