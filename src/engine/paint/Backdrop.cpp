/*
 * Fills the whole screen with the style's gradient, whatever the node's area. It is opaque only if
 * its colour and both gradient ends have full alpha.
 */
#include "engine/paint/Backdrop.h"

#include "engine/paint/painter/Painter.h"

COMPONENT_AFTER(Backdrop, Paintable, style)

bool Backdrop::IsOpaque() const {
    const BlockLook& look = The<BoxStyles>().Get(style);
    return std::min({color.a, look.top.a, look.bottom.a}) >= 1;
}

void Backdrop::Paint(Painter& painter, const Brush& brush, const Rect&) {
    const BlockLook& look = The<BoxStyles>().Get(style);
    painter.Gradient({.tint = brush.tint, .clip = brush.clip}, painter.Screen(), look.top, look.bottom);
}
