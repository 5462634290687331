#pragma once

#include "engine/core/Color.h"

#include <array>
#include <cstdint>

/// A rectangle by its corners, y down.
struct Span2 {
    Vec2 min{0}, max{0};

    static Span2 Around(Vec2 center, Vec2 size) { return {center - size / 2.f, center + size / 2.f}; }
    Vec2 Size() const { return max - min; }
    Vec2 Center() const { return (min + max) / 2.f; }
    bool IsEmpty() const { return !(min.x < max.x && min.y < max.y); }
    Span2 Grown(float by) const { return {min - by, max + by}; }
    Span2 Within(const Span2& other) const { return {glm::max(min, other.min), glm::min(max, other.max)}; }
    Span2 Joined(const Span2& other) const { return {glm::min(min, other.min), glm::max(max, other.max)}; }
    bool operator==(const Span2&) const = default;
};

/// Each kind has a small shader of its own, which in software is twice as fast as one for all.
enum class QuadKind : uint8_t { Gradient, Block, Glyph, Picture, Ray, Count };

/// One instance for the shaders, which say what `shape`, `more` and the colours mean to them.
struct Quad {
    using Rgba = std::array<uint8_t, 4>;

    Vec2 axisX{1, 0}, axisY{0, 1}, origin{0}; ///< From its own coordinates to pixels.
    Span2 area;                               ///< What it covers, in its own coordinates.
    Vec4 shape{0}, more{0};
    std::array<Rgba, 6> colors{}; ///< Multiplied by their alpha.

    Span2 OnScreen() const {
        const Vec2 half = area.Size() / 2.f, center = area.Center();
        return Span2::Around(origin + axisX * center.x + axisY * center.y,
                             2.f * (glm::abs(axisX) * half.x + glm::abs(axisY) * half.y));
    }
};
