#pragma once

#include "engine/core/Color.h"

#include <glm/gtc/type_precision.hpp>

#include <array>

/// A colour as the graphics card takes it, a byte for each part.
using PackedColor = glm::u8vec4;

inline PackedColor Pack(Color color) {
    return glm::clamp(color.AsVec4(), 0.f, 1.f) * 255.f + .5f;
}

/// The colours of a model that each copy of it chooses for itself. One with an alpha of 0 is not chosen.
struct Dyes {
    /// `Accent` is whatever else varies in a model: cloth, a horse's coat, petals, the ground of a tile.
    enum Slot : int { Side, SideDark, SideLight, Accent, Hair, Count };

    /// These, and those of `others` where none is chosen.
    Dyes Over(const Dyes& others) const {
        Dyes result = *this;
        for (int slot = 0; slot < Count; ++slot)
            if (colors[slot].a == 0)
                result.colors[slot] = others.colors[slot];
        return result;
    }

    std::array<PackedColor, Count> colors{};
};
