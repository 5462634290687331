/*
 * Holds a colour as four floats, and converts it for data files and vector maths.
 */
#pragma once

#include "engine/core/Math.h"

#include <cstdint>
#include <optional>
#include <string>
#include <string_view>

/// A colour in sRGB, each part 0…1. Data files write it as "#RRGGBB" or "#RRGGBBAA".
struct Color {
    float r = 1, g = 1, b = 1, a = 1;

    static constexpr Color Hex(uint32_t rgb, float alpha = 1) {
        // 0xFF8000 gives 1, about 0.502 and 0; bits above the lowest 24 are ignored.
        return {(rgb >> 16 & 255) / 255.f, (rgb >> 8 & 255) / 255.f, (rgb & 255) / 255.f, alpha};
    }
    static std::optional<Color> Parse(std::string_view text);
    static Color Lerp(Color from, Color to, float t);

    Color WithAlpha(float alpha) const { return {r, g, b, alpha}; }
    Vec4 AsVec4() const { return {r, g, b, a}; }
    std::string ToText() const;

    // White, the default, leaves the other colour as it is; nothing is clamped.
    Color operator*(const Color& tint) const { return {r * tint.r, g * tint.g, b * tint.b, a * tint.a}; }
    bool operator==(const Color&) const = default;
};
