#pragma once

#include "engine/core/Math.h"

#include <cstdint>

/// Chance that repeats with its seed on every machine. The rules draw from `The<Random>()`; what only shows
/// or sounds draws from a generator of its own, so that a run is the same with and without a window.
class Random {
public:
    explicit Random(uint64_t runSeed = 1) : runSeed(runSeed) { Reseed(0); }

    /// Starts anew from `seed`, mixed with the seed of the run.
    void Reseed(int64_t seed);
    /// A separate generator from `seed`, mixed with the seed of the run.
    Random Fork(int64_t seed) const;

    /// Leaves out `max`; equal bounds give `min`.
    int Range(int min, int max);
    /// Includes both bounds.
    float Range(float min, float max);
    /// 0…1, both included.
    float Value();
    Vec2 InsideUnitCircle();
    Vec3 InsideUnitSphere();
    uint64_t Bits();

    /// One element of a list that is not empty.
    template <class List> decltype(auto) Pick(List& list) {
        return list.at(static_cast<size_t>(Range(0, static_cast<int>(list.size()))));
    }

private:
    uint64_t runSeed;
    uint64_t state = 0;
};
