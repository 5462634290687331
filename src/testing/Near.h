/*
 * Lets doctest compare vectors within a tolerance and print them readably when a check fails.
 */
#pragma once

#include "engine/core/Math.h"

#include <doctest/doctest.h>
#include <fmt/format.h>

/// For checks of places: `CHECK(node->Position() == Near({1, 0, 2}))`.
struct Near {
    Vec3 place;
    float tolerance;

    explicit Near(Vec3 place, float tolerance = 1e-4f) : place(place), tolerance(tolerance) {}
    friend bool operator==(Vec3 v, const Near& near) {
        // A distance equal to the tolerance still counts as near, and a NaN coordinate makes the
        // comparison false.
        return glm::distance(v, near.place) <= near.tolerance;
    }
    // The missing z becomes 0, so (1, 2) matches Near({1, 2, 0}) but not Near({1, 2, 3}).
    friend bool operator==(Vec2 v, const Near& near) { return Vec3(v, 0) == near; }
};

template <glm::length_t size> struct doctest::StringMaker<glm::vec<size, float>> {
    static String convert(const glm::vec<size, float>& v) {
        return fmt::format("({})", fmt::join(&v.x, &v.x + size, ", ")).c_str();
    }
};

template <> struct doctest::StringMaker<Near> {
    static String convert(const Near& near) { return StringMaker<Vec3>::convert(near.place); }
};
