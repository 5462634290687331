/*
 * Computes the offsets of punches and shakes from the share of time that has passed. A punch is a
 * formula, while a shake draws its points once from a seed and then moves straight from one to the
 * next.
 */
#include "engine/tweens/Swings.h"

#include "engine/core/Random.h"

namespace {

int SwingsIn(float seconds, int perSecond, int atLeast) {
    return std::clamp(Math::RoundToInt(seconds * static_cast<float>(perSecond)), atLeast, 1000);
}

} // namespace

float PunchAt(float way, float seconds, int vibrato, float elasticity) {
    if (way <= 0 || way >= 1)
        return 0;
    const auto swings = static_cast<float>(SwingsIn(seconds, vibrato, 1));
    // Each swing is half a sine wave, and the force drops from swing to swing: with 4 swings it is
    // 1, 0.75, 0.5 and 0.25.
    const float reach = std::sin(way * swings * Math::pi) * (1 - std::floor(way * swings) / swings);
    return reach < 0 ? reach * elasticity : reach;
}

ShakePath::ShakePath(float seconds, const ShakeStyle& style, int seed) : points{Math::zero} {
    Random random(static_cast<uint64_t>(seed));
    const int jolts = SwingsIn(seconds, style.vibrato, 2);
    const auto miss = [&] { return random.Range(-style.randomness, style.randomness); };
    float angle = random.Range(0.f, 360.f);
    for (int i = 0; i < jolts - 1; ++i) {
        // Turns about half way round, so that each jolt goes roughly against the one before.
        angle += 180 + miss();
        const Vec3 direction = Math::Euler({0, miss(), angle}) * Math::right;
        const float force = style.fadeOut ? 1 - static_cast<float>(i) / static_cast<float>(jolts) : 1;
        points.push_back(direction * style.strength * force);
    }
    points.push_back(Math::zero);
}

Vec3 ShakePath::At(float way) const {
    const float place = Math::Clamp01(way) * static_cast<float>(points.size() - 1);
    // At the very end this stays on the last stretch, so that the point after it still exists.
    const size_t before = std::min(static_cast<size_t>(place), points.size() - 2);
    return glm::mix(points[before], points[before + 1], place - static_cast<float>(before));
}
