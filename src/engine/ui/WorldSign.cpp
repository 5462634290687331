/*
 * Places a page of no size at the screen point of its parent node. With no main camera or no
 * parent, the point falls back to the origin and the sign is out of sight.
 */
#include "engine/ui/WorldSign.h"

#include "engine/render/Camera.h"

COMPONENT_AFTER(WorldSign, Canvas, clearOfTop)

Vec3 WorldSign::PlaceOf(const Node& node) {
    const auto sign = node.GetInParents<WorldSign>();
    const auto post = sign ? sign->GetNode().Parent() : nullptr;
    return post ? post->Position() : node.Position();
}

Rect WorldSign::PageOnScreen() const {
    const auto camera = Camera::Main();
    const auto post = GetNode().Parent();
    return Rect::At(camera && post ? Vec2(camera->WorldToScreenPoint(post->Position())) : Vec2(0), Vec2(0));
}

bool WorldSign::IsInSight() const {
    const auto camera = Camera::Main();
    const auto post = GetNode().Parent();
    // A point behind the camera can still give a screen point, hence the test of its depth.
    // `clearOfTop` is in units: 200 at a scale of 0.5 asks for 100 pixels.
    return camera && post && camera->Shows(*post) &&
           camera->WorldToViewportPoint(post->Position()).z > camera->nearClip &&
           (!clearOfTop || PageOnScreen().min.y >= *clearOfTop * ScaleFactor());
}
