#pragma once

#include "engine/core/Color.h"
#include "engine/ui/Rect.h"

#include <array>
#include <cstdint>

/// Each kind has a small shader of its own, which in software is twice as fast as one for all.
enum class QuadKind : uint8_t { Gradient, Block, Glyph, Picture, Ray, Count };

/// One instance for the shaders, which say what `shape`, `more` and the colours mean to them.
struct Quad {
    using Rgba = std::array<uint8_t, 4>;

    Vec2 axisX{1, 0}, axisY{0, 1}, origin{0}; ///< From its own coordinates to pixels.
    Rect area;                                ///< What it covers, in its own coordinates.
    Vec4 shape{0}, more{0};
    std::array<Rgba, 6> colors{}; ///< Multiplied by their alpha.

    Rect OnScreen() const {
        const Vec2 half = area.Size() / 2.f, center = area.Center();
        return Rect::Around(origin + axisX * center.x + axisY * center.y,
                            2.f * (glm::abs(axisX) * half.x + glm::abs(axisY) * half.y));
    }
};
