/*
 * Renders glyphs through FreeType into distance fields and keeps them in a map. Prepare hands a
 * batch of new entries to a thread with a Maker of its own, because two threads must not use one
 * FreeType library at once, while Get renders with the member's. They meet at the entry's
 * once_flag: the first to come renders, and the other waits for it.
 */
#include "engine/text/GlyphFields.h"

#include "engine/core/Globals.h"
#include "engine/text/Localization.h"

#include <ft2build.h>
#include FT_FREETYPE_H
#include FT_MODULE_H

/// FreeType for one thread.
class GlyphFields::Maker {
public:
    Maker() {
        if (FT_Init_FreeType(&library) == 0)
            FT_Property_Set(library, "bsdf", "spread", &GlyphField::spread);
    }
    Maker(const Maker&) = delete;
    ~Maker() { FT_Done_FreeType(library); }

    void Fill(Entry& entry, GlyphId glyph) {
        std::call_once(entry.made, [&] { entry.field = Render(glyph); });
    }

private:
    FT_Face FaceIn(const char* file) {
        // A reference into the map, so that an opened face stays there for the next glyph. The key
        // only views the file's name, whose characters must outlive the map.
        FT_Face& face = faces[file];
        if (!face && FT_New_Face(library, file, 0, &face) == 0)
            FT_Set_Pixel_Sizes(face, 0, GlyphField::pixelsPerEm);
        return face;
    }

    // A field made from the plain rendering takes a fraction of the time, and overlapping strokes do not
    // trouble it.
    GlyphField Render(GlyphId glyph) {
        const FT_Face face = FaceIn(Fonts::FileOf(glyph));
        if (!face || FT_Load_Glyph(face, glyph & 0xFFFF, FT_LOAD_RENDER | FT_LOAD_NO_HINTING) != 0 ||
            face->glyph->bitmap.width == 0 || FT_Render_Glyph(face->glyph, FT_RENDER_MODE_SDF) != 0)
            return {};

        const FT_Bitmap& bitmap = face->glyph->bitmap;
        // FreeType counts bitmap_top upwards from the baseline while y runs down here, hence the
        // minus.
        GlyphField field{int(bitmap.width), int(bitmap.rows),
                         Vec2(face->glyph->bitmap_left, -face->glyph->bitmap_top)};
        for (int y = 0; y < field.height; ++y) {
            const uint8_t* row = bitmap.buffer + y * bitmap.pitch;
            field.pixels.insert(field.pixels.end(), row, row + field.width);
        }
        return field;
    }

    FT_Library library = nullptr;
    std::map<std::string_view, FT_Face> faces;
};

GlyphFields::GlyphFields() : maker(std::make_unique<Maker>()) {}

GlyphFields::~GlyphFields() = default;

void GlyphFields::WorkAhead() {
    // Names and numbers may hold what no text does.
    std::u32string typed;
    for (char32_t letter = '!'; letter <= '~'; ++letter)
        typed += letter;
    Prepare(typed);
    Prepare(The<Localization>().Letters());
    The<Localization>().onChanged.Add(*this, [this] { Prepare(The<Localization>().Letters()); });
}

const GlyphField& GlyphFields::Get(GlyphId glyph) {
    Entry& entry = entries[glyph];
    maker->Fill(entry, glyph);
    return entry.field;
}

void GlyphFields::Prepare(std::u32string_view letters) {
    std::vector<std::pair<const GlyphId, Entry>*> wanted;
    for (char32_t letter : letters)
        if (const auto [entry, isNew] = entries.try_emplace(Fonts::GlyphOf(letter).id); isNew)
            wanted.push_back(&*entry);
    if (wanted.empty())
        return;
    // A jthread asks for a stop and joins when it is destroyed. As the last member, workers goes
    // before the entries whose addresses it holds, and a map never moves those.
    workers.emplace_back([wanted](const std::stop_token& stop) {
        Maker own;
        for (auto* each : wanted)
            if (!stop.stop_requested())
                own.Fill(each->second, each->first);
    });
}
