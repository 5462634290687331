/*
 * Draws one tail picture twice, mirrored about the middle of the ribbon. Its size follows the
 * ribbon's height, and its tint comes from the box on the same node; without that box or the
 * drawing nothing is painted.
 */
#include "engine/paint/RibbonTails.h"

#include "engine/paint/Box.h"
#include "engine/paint/Sprites.h"
#include "engine/paint/painter/Painter.h"

REGISTER_COMPONENT(RibbonTails);

namespace {

/// How far a tail sticks out and hangs lower, in heights of the ribbon.
constexpr Vec2 shift{0.45f, 0.18f};

} // namespace

void RibbonTails::Paint(Painter& painter, const Brush& brush, const Rect& area) {
    const auto* drawing = The<Sprites>().FindDrawing("ribbonTail");
    const auto box = GetNode().Get<Box>();
    if (!drawing || !box)
        return;
    const Vec2 size = area.Size();
    // Measured from the ribbon's middle. For a ribbon of 300 by 100 the tail starts at (-150 - 45,
    // -50 + 18) = (-195, -32) and is 100 high, its width keeping the drawing's proportions.
    const Rect tail =
        Rect::At(-size / 2.f + Vec2(-shift.x, shift.y) * size.y, drawing->size * size.y / drawing->size.y);
    const PictureSource source = painter.Drawing(drawing->svg, size.y * brush.sharpness);

    Brush side = brush.Moved(area.Center());
    side.tint = side.tint * box->Look().lipColor;
    painter.Picture(side, tail, tail, source);
    // With the x axis turned round, the same rectangle lands on the other side as a mirror image.
    side.axisX = -side.axisX;
    painter.Picture(side, tail, tail, source);
}
