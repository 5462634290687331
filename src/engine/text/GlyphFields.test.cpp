/*
 * Checks the values of a field at known spots of single letters, then that workers and Get arrive
 * at the same pixels.
 */
#include "engine/text/GlyphFields.h"

#include "engine/text/Localization.h"
#include "testing/HeadlessGame.h"

#include <doctest/doctest.h>

TEST_CASE("a field is inside on the stem of a letter and outside at its border") {
    GlyphFields fields;
    const auto field = fields.Get(Fonts::GlyphOf('I').id);
    // The spread adds 12 pixels of border on either side, so only what exceeds 24 is ink.
    REQUIRE(field.width > 2 * GlyphField::spread);
    CHECK(field.pixels[field.height / 2 * field.width + field.width / 2] > 128);
    CHECK(field.pixels[0] < 10);
    CHECK(fields.Get(Fonts::GlyphOf(' ').id).pixels.empty());
}

TEST_CASE("fields that are made beside the game are those that it would have made itself") {
    const HeadlessGame game;
    GlyphFields ahead, onDemand;
    ahead.WorkAhead();
    The<Localization>().SetLanguage("Russian");
    CHECK(The<Localization>().Letters().find(U'д') != std::u32string::npos);
    // There is no need to wait for the workers, since Get waits for a field in the making or makes
    // it itself.
    for (char32_t letter : std::u32string_view(U"!\"#Hgz~дЯ")) {
        const GlyphId glyph = Fonts::GlyphOf(letter).id;
        CHECK_FALSE(ahead.Get(glyph).pixels.empty());
        CHECK(ahead.Get(glyph).pixels == onDemand.Get(glyph).pixels);
    }
}
