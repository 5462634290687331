/*
 * Tells what the interface hides. Find looks for an opaque backdrop; HiddenRows takes the whole
 * screen if there is one, or else the highest strip that a single box covers down to the foot.
 */
#include "engine/paint/Cover.h"

#include "engine/Display.h"
#include "engine/paint/Backdrop.h"
#include "engine/paint/Box.h"
#include "engine/paint/looks/PoseStack.h"

namespace {

/// The pixels of its face through which nothing shows.
Rect OpaquePart(const Box& box, const Brush& brush, const Rect& area) {
    const BlockLook look = box.Look();
    // A turned face cannot be described by two corners, so it counts as hiding nothing.
    const bool upright = brush.axisX.y == 0 && brush.axisY.x == 0;
    if (!upright || box.fill < 1 || std::min({brush.tint.a, box.color.a, look.top.a, look.bottom.a}) < 1)
        return {};
    const float corner = std::max(look.radius, look.outline);
    // Rounded corners are left out by trimming top and foot: radius 20, edge 2 and lip 8 take 22
    // and 28.
    const Rect face = area.Shrunk({look.outline, corner + look.edge, look.outline, corner + look.lip});
    return Rect{brush.Moved(face.min).origin, brush.Moved(face.max).origin}.Intersection(brush.clip);
}

} // namespace

const ShownNode* Cover::Find(std::span<const ShownNode> nodes) {
    // Searched from the end, since later nodes are painted over earlier ones.
    const auto found = std::find_if(nodes.rbegin(), nodes.rend(), [](const ShownNode& shown) {
        const auto backdrop = shown.GetNode().Get<Backdrop>();
        return backdrop && backdrop->IsLive() && backdrop->IsOpaque() && shown.alpha >= 1 &&
               shown.clip == Rect::Everything();
    });
    return found == nodes.rend() ? nullptr : &*found;
}

int Cover::HiddenRows(std::span<const ShownNode> nodes) {
    const Vec2 screen = The<Display>().size;
    if (Find(nodes))
        return int(screen.y);
    float top = screen.y;
    PoseStack poses;
    for (const ShownNode& shown : nodes) {
        if (shown.alpha <= 0)
            continue;
        const Brush brush = poses.BrushFor(shown);
        const auto box = shown.GetNode().Get<Box>();
        if (!box || !box->IsLive())
            continue;
        const Rect opaque = OpaquePart(*box, brush, shown.rect->Area());
        if (opaque.min.x <= 0 && opaque.max.x >= screen.x && opaque.max.y >= screen.y)
            top = std::min(top, opaque.min.y);
    }
    // A bar from 1700 down on a screen 1920 high hides 220 rows; a row covered in part is not
    // counted.
    return int(screen.y - std::max(top, 0.f));
}
