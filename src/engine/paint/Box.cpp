/*
 * Works out a block's look from its style and its own values, then paints it in one of four ways:
 * run on past a joined side, whole, cut straight, or part filled with round ends. Cover asks Look
 * too, so what hides matches what is painted.
 */
#include "engine/paint/Box.h"

#include "engine/paint/painter/Painter.h"

COMPONENT_AFTER(Box, Fillable, style, overrideStyle, radius, outline, lip, edge, drop, cut, pressed, ringed)

namespace {

constexpr float pressedLip = 4;
constexpr float ringGap = 3;

// The bool picks the axis, 0 for x and 1 for y: Bottom gives max.y.
float& EdgeOf(Rect& rect, Box::Side side) {
    using enum Box::Side;
    return (side == Left || side == Top ? rect.min : rect.max)[side == Top || side == Bottom];
}

} // namespace

BlockLook Box::Look() const {
    BlockLook look = The<BoxStyles>().Get(overrideStyle.empty() ? style : overrideStyle);
    look.radius = radius.value_or(look.radius);
    look.outline = outline.value_or(look.outline);
    look.lip = lip.value_or(look.lip);
    look.edge = edge.value_or(look.edge);
    look.drop = drop.value_or(look.drop);
    if (pressed > 0 && look.lip > 0) {
        // A lip of 12 half pressed becomes 8; the min keeps a lip below 4 from growing.
        look.lip = Math::Lerp(look.lip, std::min(look.lip, pressedLip), pressed);
        look.edgeColor = Color::Lerp(look.edgeColor, look.lipColor, pressed);
        look.drop = Math::Lerp(look.drop, 0, pressed);
    }
    return look;
}

void Box::Paint(Painter& painter, const Brush& brush, const Rect& area) {
    BlockLook look = Look();
    if (ringed) {
        BlockLook ring = The<BoxStyles>().Get("ring");
        ring.radius = look.radius + ringGap + ring.outline;
        painter.Block(brush, area.Grown(ringGap + ring.outline), Rect::Everything(), ring);
        look.drop = std::min(look.drop, ringGap);
    }
    if (joined) {
        Rect longer = area, further = area.Grown(look.radius + look.outline), shown = Rect::Everything();
        // The joined side moves out by radius and outline, and the old edge becomes the limit of
        // what is shown. With 20 and 4, a right edge at 100 is drawn to 124 but cut off at 100.
        EdgeOf(shown, *joined) = std::exchange(EdgeOf(longer, *joined), EdgeOf(further, *joined));
        return painter.Block(brush, longer, shown, look);
    }
    if (fill >= 1)
        return painter.Block(brush, area, Rect::Everything(), look);
    Rect part = FilledPart(area);
    if (cut)
        return painter.Block(brush, area, part, look);

    // A first drop of filling is a bead that fits into the round end, not a sliver that sticks out of it.
    const Vec2 size = part.Size();
    const float corner = std::min({look.radius, area.Size().x / 2, area.Size().y / 2});
    // In a bar 200 by 40 with radius 20, a filling 10 wide lacks 40 - 10 = 30, so its height drops
    // to 10.
    const float missing = std::max(0.f, 2 * corner - std::min(size.x, size.y));
    part = Rect::Around(part.Center(), size - missing * (size.x < size.y ? Vec2(0, 1) : Vec2(1, 0)));
    painter.Block(brush, part, Rect::Everything(), look);
}
