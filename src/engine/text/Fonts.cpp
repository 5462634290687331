/*
 * Turns text into glyphs with HarfBuzz, taking each letter from the first font in the list that
 * has it. Text is cut into runs of one font, and each run is shaped by itself. Fonts are opened
 * when first asked and kept until the program ends. A `GlyphId` carries the font's index above the
 * lower 16 bits and the glyph's number within them, so the order of `fontFiles` is part of its
 * meaning. Fonts and buffer are shared without a lock, so calls must not overlap.
 */
#include "engine/text/Fonts.h"

#include "platform/Console.h"

#include <array>

#include <hb.h>

namespace {

/// In the order in which they are asked for a letter; the largest comes last so that it is seldom opened.
constexpr std::array fontFiles{
    "/usr/share/fonts/truetype/comfortaa/Comfortaa-Bold.ttf",
    "/usr/share/fonts/truetype/materialdesignicons-webfont/materialdesignicons-webfont.ttf",
    "/usr/share/fonts/truetype/noto/NotoSans-Bold.ttf",
    "/usr/share/fonts/truetype/noto/NotoSansSymbols-Bold.ttf",
    "/usr/share/fonts/truetype/noto/NotoSansSymbols2-Regular.ttf",
    "/usr/share/fonts/truetype/noto/NotoSansDevanagari-Bold.ttf",
    "/usr/share/fonts/truetype/noto/NotoSansThai-Bold.ttf",
    "/usr/share/fonts/opentype/noto/NotoSansCJK-Regular.ttc",
};
// Each font is scaled to this, whatever units its file uses, so dividing by it gives sizes in ems.
constexpr int unitsPerEm = 4096;

class OpenFonts {
public:
    ~OpenFonts() {
        for (hb_font_t* font : shapers)
            hb_font_destroy(font);
        hb_buffer_destroy(buffer);
    }

    hb_font_t* Shaper(size_t font) {
        if (shapers[font])
            return shapers[font];
        // A missing file gives an empty blob and so a font without glyphs: the search passes on to
        // the next one, and the warning comes once, as the font is kept.
        hb_blob_t* file = hb_blob_create_from_file(fontFiles[font]);
        if (hb_blob_get_length(file) == 0)
            Console::Warning("The font {} is not installed", fontFiles[font]);
        hb_face_t* face = hb_face_create(file, 0);
        shapers[font] = hb_font_create(face);
        hb_font_set_scale(shapers[font], unitsPerEm, unitsPerEm);
        // Only gives up this function's references; the font holds on to its face, and the face to
        // the file.
        hb_face_destroy(face);
        hb_blob_destroy(file);
        return shapers[font];
    }

    /// A letter that no font has gets the typeface's empty box.
    size_t FontWith(char32_t letter) {
        hb_codepoint_t glyph = 0;
        // Blanks and control characters skip the search and count as the first font's, so a space
        // does not open all the others.
        for (size_t font = 0; font < fontFiles.size() && letter > ' '; ++font)
            if (hb_font_get_nominal_glyph(Shaper(font), letter, &glyph))
                return font;
        return 0;
    }

    hb_buffer_t* const buffer = hb_buffer_create();

private:
    std::array<hb_font_t*, fontFiles.size()> shapers{};
};

OpenFonts& Open() {
    static OpenFonts fonts;
    return fonts;
}

void ShapeRun(std::u32string_view letters, size_t from, size_t to, size_t font,
              std::vector<Fonts::ShapedGlyph>& glyphs) {
    // Letters are spaced and outlined one by one, which a ligature would not join in.
    static constexpr hb_feature_t noLigatures{HB_TAG('l', 'i', 'g', 'a'), 0, HB_FEATURE_GLOBAL_START,
                                              HB_FEATURE_GLOBAL_END};
    hb_buffer_t* buffer = Open().buffer;
    hb_buffer_clear_contents(buffer);
    // Passes the whole text with the run marked in it, so that `cluster` counts from the start of
    // the text and not of the run.
    hb_buffer_add_utf32(buffer, reinterpret_cast<const uint32_t*>(letters.data()), letters.size(), from,
                        to - from);
    hb_buffer_set_direction(buffer, HB_DIRECTION_LTR);
    hb_buffer_set_language(buffer, hb_language_from_string("en", -1));
    // Fills in only what is still unset, here the script, so it has to come after the letters and
    // the settings above.
    hb_buffer_guess_segment_properties(buffer);
    hb_shape(Open().Shaper(font), buffer, &noLigatures, 1);

    unsigned count = 0;
    const hb_glyph_info_t* infos = hb_buffer_get_glyph_infos(buffer, &count);
    const hb_glyph_position_t* places = hb_buffer_get_glyph_positions(buffer, nullptr);
    for (unsigned i = 0; i < count; ++i)
        glyphs.push_back({.id = GlyphId(font << 16 | infos[i].codepoint),
                          .letter = infos[i].cluster,
                          .advance = float(places[i].x_advance) / unitsPerEm,
                          .offset = Vec2(places[i].x_offset, -places[i].y_offset) / float(unitsPerEm)});
}

} // namespace

std::vector<Fonts::ShapedGlyph> Fonts::Shape(std::u32string_view letters) {
    std::vector<ShapedGlyph> glyphs;
    glyphs.reserve(letters.size());
    for (size_t from = 0, to = 0; from < letters.size(); from = to) {
        const size_t font = Open().FontWith(letters[from]);
        for (to = from + 1; to < letters.size() && Open().FontWith(letters[to]) == font;)
            ++to;
        ShapeRun(letters, from, to, font, glyphs);
    }
    return glyphs;
}

Fonts::ShapedGlyph Fonts::GlyphOf(char32_t letter) {
    const size_t font = Open().FontWith(letter);
    hb_codepoint_t glyph = 0;
    hb_font_get_nominal_glyph(Open().Shaper(font), letter, &glyph);
    // Glyph 36 of font 2 becomes 2 * 65536 + 36 = 131108.
    return {.id = GlyphId(font << 16 | glyph),
            .advance = float(hb_font_get_glyph_h_advance(Open().Shaper(font), glyph)) / unitsPerEm};
}

float Fonts::CapHeight() {
    static const float height = [] {
        hb_glyph_extents_t extents{};
        // The id serves as a plain glyph number here because the index of font 0 adds nothing to
        // it.
        hb_font_get_glyph_extents(Open().Shaper(0), GlyphOf('H').id, &extents);
        return float(extents.y_bearing) / unitsPerEm;
    }();
    return height;
}

const char* Fonts::FileOf(GlyphId glyph) {
    return fontFiles.at(glyph >> 16);
}
