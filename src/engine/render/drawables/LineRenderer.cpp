/*
 * Turns the points into a ribbon, blending width and colour along it.
 */
#include "engine/render/drawables/LineRenderer.h"

#include "engine/render/DrawList.h"
#include "engine/scene/Node.h"

COMPONENT(LineRenderer, points, worldSpace, width, color, endWidth, endColor)

void LineRenderer::Submit(DrawList& list) {
    // One point would also make the division below one by zero.
    if (points.size() < 2)
        return;
    std::vector<RibbonPoint> ribbon;
    for (Vec3 point : points) {
        // Goes by index, not by length: three points give 0, .5 and 1 however they are spaced.
        const float along = float(ribbon.size()) / float(points.size() - 1);
        ribbon.push_back({worldSpace ? point : GetNode().TransformPoint(point),
                          Math::Lerp(width, endWidth.value_or(width), along),
                          Color::Lerp(color, endColor.value_or(color), along)});
    }
    list.AddRibbon(ribbon);
}
