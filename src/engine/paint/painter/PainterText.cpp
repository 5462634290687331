/*
 * Makes quads that point at glyph fields in an atlas; growing a glyph gives it weight, and growing
 * it further in ink gives the outline. Text and Sign load all their glyphs before gathering any
 * quads, because loading may flush and renew the atlas. They then fill glyphQuads, outlines before
 * letters, and add it as one group, which keeps that order.
 */
#include "engine/paint/painter/Painter.h"

#include "engine/core/Globals.h"
#include "engine/text/GlyphFields.h"

namespace {

// In em. The typeface is thin even in bold, so every glyph is grown.
constexpr float plainGrowth = 0.0175f, outlinedGrowth = 0.0275f, boldGrowth = 0.015f;
constexpr float outlineWidth = 0.08f, outlineDrop = 0.02f;
constexpr float signOutline = 0.075f, signDrop = 0.03f;
constexpr float thinnestOutline = 3;
constexpr float italicSlant = 0.2f;

} // namespace

void Painter::Text(const Brush& brush, const TextBlock& text, const TextLook& look) {
    LoadGlyphs(text.glyphs);
    glyphQuads.clear();
    const auto growth = [&](const LetterStyle& style) {
        return style.size * ((look.outlined ? outlinedGrowth : plainGrowth) + (style.bold ? boldGrowth : 0));
    };
    // All outlines come before the first letter, or they would cover their neighbours. At size 40
    // the outline adds 3.2; below 37.5 the minimum of 3 takes over.
    if (look.outlined)
        for (const auto& glyph : text.glyphs)
            AddOutline(brush, glyph,
                       growth(glyph.style) + std::max(glyph.style.size * outlineWidth, thinnestOutline),
                       glyph.style.size * outlineDrop, look.color.a);
    for (const auto& glyph : text.glyphs) {
        const auto& own = glyph.style.color;
        AddGlyph(brush, glyph, growth(glyph.style), 0,
                 own ? own->WithAlpha(own->a * look.color.a) : look.color);
    }
    Add(brush, QuadKind::Glyph, glyphQuads, &glyphAtlas.Content());
}

void Painter::Sign(const Brush& brush, const TextBlock::Glyph& glyph, const TextLook& look) {
    LoadGlyphs({&glyph, 1});
    glyphQuads.clear();
    if (look.outlined)
        AddOutline(brush, glyph, glyph.style.size * signOutline, glyph.style.size * signDrop, look.color.a);
    AddGlyph(brush, glyph, 0, 0, look.color);
    Add(brush, QuadKind::Glyph, glyphQuads, &glyphAtlas.Content());
}

void Painter::AddOutline(const Brush& brush, const TextBlock::Glyph& glyph, float grow, float drop,
                         float alpha) {
    // The outlines lie over each other and under the fill: unless they fade faster, fading text turns dark.
    const float shown = alpha * brush.tint.a;
    // With a look's alpha of 0.5 and a full tint the ink gets 0.125. QuadFor multiplies the tint's
    // alpha in once more, which makes it the cube of what is shown.
    const Color color = ink.WithAlpha(alpha * shown * shown);
    AddGlyph(brush, glyph, grow, drop, color);
    AddGlyph(brush, glyph, grow, 0, color);
}

void Painter::LoadGlyphs(std::span<const TextBlock::Glyph> glyphs) {
    const auto loadAll = [&] {
        return std::ranges::all_of(glyphs, [&](const auto& glyph) { return LoadGlyph(glyph.id); });
    };
    if (loadAll())
        return;
    // Quads gathered so far need the old places, so they are drawn before the atlas is renewed.
    // Then all glyphs are loaded again, as those that had fitted are gone too.
    Flush();
    glyphAtlas.Renew();
    glyphCells.clear();
    loadAll();
}

bool Painter::LoadGlyph(GlyphId glyph) {
    if (glyphCells.contains(glyph))
        return true;
    const GlyphField& field = The<GlyphFields>().Get(glyph);
    const auto place = glyphAtlas.Add(field.width, field.height, field.pixels.data());
    if (place)
        glyphCells[glyph] = {*place, field.corner};
    return place.has_value();
}

void Painter::AddGlyph(const Brush& brush, const TextBlock::Glyph& glyph, float grow, float drop,
                       Color color) {
    const auto found = glyphCells.find(glyph.id);
    // Skips glyphs that found no room and those with nothing to draw.
    if (found == glyphCells.end() || found->second.place.width == 0)
        return;
    const auto& [place, corner] = found->second;
    const float texel = glyph.style.size / GlyphField::pixelsPerEm, spread = GlyphField::spread * texel;
    const float pixel = 1 / std::max(glm::length(brush.axisX), 0.01f);
    // The field reaches no further than its spread. Staying a pixel below that also keeps the quad
    // within the field, away from its neighbours in the atlas.
    grow = std::min(grow, spread - pixel);

    const Rect field{corner * texel, (corner + Vec2(place.width, place.height)) * texel};
    Quad quad = QuadFor(brush.Moved(glyph.pen + Vec2(0, drop)), field.Grown(grow + pixel - spread), {color});
    // With y down, what lies above the pen leans right: 10 units up moves 2 to the right, and the
    // pen's own height stays put.
    if (glyph.style.italic)
        quad.axisY -= quad.axisX * italicSlant;
    // Scale and offset from the quad's coordinates to the atlas: `corner * texel` lands on the
    // upper left of the place.
    quad.shape = Vec4(Vec2(1 / texel), Vec2(place.x, place.y) - corner) / glyphAtlas.Side();
    quad.more = {2 * spread, grow, 0, 0};
    glyphQuads.push_back(quad);
}
