#pragma once

#include "engine/core/Math.h"

#include <cstdint>
#include <string_view>
#include <vector>

/// A glyph of one of the fonts: the font in the upper half, its number there in the lower.
using GlyphId = uint32_t;

/// The game's typeface and the fonts that step in for the letters it lacks. Each is opened when a letter
/// first needs it and stays open for the process. Lengths are in em, y runs down. For the main thread only.
namespace Fonts {

struct ShapedGlyph {
    GlyphId id = 0;
    size_t letter = 0; ///< Index of the first letter it stands for.
    float advance = 0;
    Vec2 offset{0};
};

/// Kerned, from left to right.
std::vector<ShapedGlyph> Shape(std::u32string_view letters);
/// The glyph of a letter that stands alone, with the advance it has there.
ShapedGlyph GlyphOf(char32_t letter);
/// The height of "H", by which text is centred.
float CapHeight();
/// Of the font that has the glyph. Any thread may ask.
const char* FileOf(GlyphId glyph);

} // namespace Fonts
