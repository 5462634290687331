/*
 * Draws repeatable numbers from one 64-bit state. Reseed sets that state, Bits advances and
 * scrambles it, and the other draws are made from Bits, so their order decides what each one gets.
 */
#include "engine/core/Random.h"

#include <algorithm>
#include <cstdlib>

namespace {

uint64_t Scramble(uint64_t bits) {
    bits = (bits ^ bits >> 30) * 0xBF58476D1CE4E5B9u;
    bits = (bits ^ bits >> 27) * 0x94D049BB133111EBu;
    return bits ^ bits >> 31;
}

template <class Vector> Vector InsideUnitBall(Random& random) {
    Vector point;
    // Points in the corners of the square or cube are thrown away, which keeps the rest evenly
    // spread but makes the number of draws vary.
    do {
        for (int i = 0; i < Vector::length(); ++i)
            point[i] = random.Range(-1.f, 1.f);
    } while (glm::dot(point, point) > 1);
    return point;
}

} // namespace

void Random::Reseed(int64_t seed) {
    state = Scramble(Scramble(runSeed) + static_cast<uint64_t>(seed));
}

Random Random::Fork(int64_t seed) const {
    // Uses the seed of the run and not the present state, so earlier draws do not change a fork.
    Random fork(runSeed);
    fork.Reseed(seed);
    return fork;
}

uint64_t Random::Bits() {
    return Scramble(state += 0x9E3779B97F4A7C15u);
}

int Random::Range(int min, int max) {
    // The span of two ints can exceed int. It is negative for swapped bounds: Range(5, 2) gives 5,
    // 4 or 3.
    const int64_t span = int64_t{max} - min;
    if (span == 0)
        return min;
    const auto step = static_cast<int64_t>(Bits() % static_cast<uint64_t>(std::abs(span)));
    return static_cast<int>(span > 0 ? min + step : min - step);
}

float Random::Range(float min, float max) {
    return std::clamp(min + (max - min) * Value(), std::min(min, max), std::max(min, max));
}

float Random::Value() {
    return static_cast<float>(Bits() >> 40) / 0xFFFFFF;
}

Vec2 Random::InsideUnitCircle() {
    return InsideUnitBall<Vec2>(*this);
}

Vec3 Random::InsideUnitSphere() {
    return InsideUnitBall<Vec3>(*this);
}
