/*
 * Sizes and paints a picture. Paint takes a given texture first, otherwise looks the name up as a
 * drawing, a symbol and a texture in turn, and paints nothing if none is found. Drawings and
 * textures are fitted, cropped to the area and filled in part; a symbol goes to PaintSymbol as a
 * glyph, without fit, fill or radius.
 */
#include "engine/paint/Image.h"

#include "engine/data/ColorNames.h"
#include "engine/paint/painter/Painter.h"
#include "engine/render/textures/Textures.h"

COMPONENT_AFTER(Image, Fillable, sprite, overrideSprite, fit, radius, outlined)

namespace {

/// Of an image that is given no size.
constexpr float iconSize = 72;
/// From the base line of a symbol up to its middle, in em.
constexpr float symbolMiddle = 0.375f;
/// In pixels. A small drawing that is spread wider is a glow or a haze, and more would only take memory.
constexpr float finestOfSmallDrawings = 512;

float LongerSide(Vec2 size) {
    return std::max(size.x, size.y);
}

} // namespace

float Image::WishedWidth() {
    const float height = GetRect().GivenSize().y;
    // HeightFor(1) is height over width: a drawing 200 by 100 given a height of 72 wishes for 144.
    return height > 0 ? height / HeightFor(1) : iconSize;
}

float Image::HeightFor(float width) {
    const auto* drawing = The<Sprites>().FindDrawing(ShownSprite());
    // A name without a drawing counts as square.
    return drawing ? width * drawing->size.y / drawing->size.x : width;
}

Rect Image::Fitted(const Rect& area, Vec2 shape) const {
    if (fit == Fit::Stretch)
        return area;
    // For a square of 50 in 200 by 100 the scales are 4 and 2: Cover gives 200 by 200, Inside 100
    // by 100.
    const Vec2 scale = area.Size() / shape;
    return Rect::Around(
        area.Center(), shape * (fit == Fit::Cover ? std::max(scale.x, scale.y) : std::min(scale.x, scale.y)));
}

void Image::Paint(Painter& painter, const Brush& brush, const Rect& area) {
    const std::string& name = ShownSprite();
    auto& sprites = The<Sprites>();
    PictureSource source;
    Rect place;
    if (const auto* drawing = texture ? nullptr : sprites.FindDrawing(name)) {
        place = Fitted(area, drawing->size);
        const float finest = std::max(2 * LongerSide(drawing->size), finestOfSmallDrawings);
        source = painter.Drawing(drawing->svg, std::min(LongerSide(place.Size()) * brush.sharpness, finest));
    } else if (const auto symbol = texture ? std::nullopt : sprites.FindSymbol(name)) {
        return PaintSymbol(painter, brush, area, *symbol);
    } else if (const Texture* picture = texture ? texture.get() : sprites.FindTexture(name)) {
        place = Fitted(area, {picture->Width(), picture->Height()});
        source = {&picture->OnCard(The<Graphics>())};
    } else {
        return;
    }
    const Rect frame = place.Intersection(area);
    const Vec2 uvPerUnit = source.uv.Size() / place.Size();
    // Place and frame share a centre, so cropping is even: 200 by 200 in an area of 200 by 100
    // keeps the middle half of the picture's height.
    source.uv = Rect::Around(source.uv.Center(), frame.Size() * uvPerUnit);
    painter.Picture(brush, frame, FilledPart(frame), source, radius);
}

void Image::PaintSymbol(Painter& painter, Brush brush, const Rect& area, GlyphId symbol) const {
    const float size = std::min(area.Size().x, area.Size().y) * (outlined ? 0.9f : 1);
    // The default colour is replaced by paper. Alpha is left out because the brush's tint already
    // carries it.
    const Color ink = color == Color().WithAlpha(color.a) ? Color(Colors::paper) : color.WithAlpha(1);
    brush.tint = Color().WithAlpha(brush.tint.a);
    painter.Sign(brush.Moved(area.Center()), {symbol, Vec2(-0.5f, symbolMiddle) * size, {size}},
                 {ink, outlined});
}
