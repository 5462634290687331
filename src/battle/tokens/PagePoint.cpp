/*
 * Converts a node's place to a point of the token canvas.
 */
#include "battle/tokens/PagePoint.h"

#include "engine/render/Camera.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/RectTransform.h"

Vec2 PagePointOf(Node& node) {
    const auto page = Canvas::Named(tokenCanvas);
    if (!page)
        return Vec2(0);
    // Checked first, because a rectangle already has a place on the screen and needs no camera.
    if (const auto rect = node.Get<RectTransform>())
        return page->ScreenToPage(rect->ScreenRect().Center());
    const auto camera = Camera::Main();
    return camera ? page->ScreenToPage(camera->WorldToScreenPoint(node.Position())) : Vec2(0);
}
