/*
 * Reads and writes colours as hexadecimal text, and mixes them part by part.
 */
#include "engine/core/Color.h"

#include <charconv>

#include <fmt/format.h>

std::optional<Color> Color::Parse(std::string_view text) {
    if (!text.starts_with('#') || (text.size() != 7 && text.size() != 9))
        return {};
    uint32_t value = 0;
    const char* end = text.data() + text.size();
    // Stopping short of the end means a character that is no hex digit, as in "#12G456".
    if (std::from_chars(text.data() + 1, end, value, 16).ptr != end)
        return {};
    // "#FF000080" gives red with an alpha of 128 / 255, about 0.5.
    return text.size() == 7 ? Hex(value) : Hex(value >> 8, (value & 255) / 255.f);
}

Color Color::Lerp(Color from, Color to, float t) {
    const Vec4 mixed = glm::mix(from.AsVec4(), to.AsVec4(), Math::Clamp01(t));
    return {mixed.r, mixed.g, mixed.b, mixed.a};
}

std::string Color::ToText() const {
    const auto byte = [](float part) { return Math::RoundToInt(Math::Clamp01(part) * 255); };
    const auto opaque = fmt::format("#{:02X}{:02X}{:02X}", byte(r), byte(g), byte(b));
    return a >= 1 ? opaque : fmt::format("{}{:02X}", opaque, byte(a));
}
