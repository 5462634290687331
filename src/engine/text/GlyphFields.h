#pragma once

#include "engine/core/Tracked.h"
#include "engine/text/Fonts.h"

#include <map>
#include <memory>
#include <mutex>
#include <thread>

/// How far each pixel is from the rim of a glyph: 128 on it, 255 at `spread` inside, 0 as far outside.
struct GlyphField {
    static constexpr int pixelsPerEm = 48, spread = 12;

    int width = 0, height = 0;
    Vec2 corner{0}; ///< From the pen to the upper left, in pixels of the field.
    std::vector<uint8_t> pixels;
};

/// The fields of all glyphs that were needed. Each takes two milliseconds to make, so those of the player's
/// language are made beforehand, beside the game.
class GlyphFields : public Tracked {
public:
    GlyphFields();
    ~GlyphFields() override;

    /// Sets to work on the language in force, and from then on on every one that is chosen.
    void WorkAhead();
    /// Empty for a glyph without ink. One that is not ready yet is made now.
    const GlyphField& Get(GlyphId glyph);

private:
    class Maker;
    struct Entry {
        std::once_flag made;
        GlyphField field;
    };

    void Prepare(std::u32string_view letters);

    std::map<GlyphId, Entry> entries; ///< Workers are handed their entries, and never touch the map.
    std::unique_ptr<Maker> maker;
    std::vector<std::jthread> workers;
};
