/*
 * Decides whether a named view can be seen, by comparing the screen rectangles of views that
 * register themselves while enabled. `See` first looks for a view of that name with a corner on
 * the canvas, then asks whether some other view leaves it free. Both tests rest on one count of
 * corners.
 */
#include "naval/meta/quests/ViewerScreen.h"

#include "engine/scene/Scene.h"
#include "engine/ui/Canvas.h"
#include "player/GameData.h"

namespace Tessaron {

COMPONENT(ViewNameComponent, name)

namespace {

int CornersInside(RectTransform& rect, RectTransform& primary) {
    const Rect inner = rect.ScreenRect(), outer = primary.ScreenRect();
    int count = 0;
    // The borders are half open, so even a rectangle equal to `outer` counts just one corner: with
    // both from 0 to 100, only x = 0 with y = 100 passes. It is visible, but not fully.
    for (const float x : {inner.min.x, inner.max.x})
        for (const float y : {inner.min.y, inner.max.y})
            count += x >= outer.min.x && x < outer.max.x && y > outer.min.y && y <= outer.max.y;
    return count;
}

} // namespace

void ViewNameComponent::OnEnable() {
    The<GameData>().Objects.Registry(*this);
}

void ViewNameComponent::OnDisable() {
    The<GameData>().Objects.Unregistry(*this);
}

bool RendererExtensions::IsVisibleFrom(RectTransform& rect, RectTransform& primary) {
    return CornersInside(rect, primary) > 0;
}

bool RendererExtensions::IsFullyVisibleFrom(RectTransform& rect, RectTransform& primary) {
    return CornersInside(rect, primary) == 4;
}

bool ViewerScreen::See(std::string_view name) {
    using namespace RendererExtensions;
    const auto canvas = The<Scene>().Get<Canvas>();
    if (!canvas)
        return false;
    const auto& world = The<GameData>().Objects;
    const auto view = world.Get<IViewObject>([&](const IViewObject& each) {
        return each.Name() == name && IsVisibleFrom(each.Area(), RectTransform::Of(canvas->GetNode()));
    });
    if (!view)
        return false;
    const auto leavesItFree = [&](const IViewObject& other) {
        return other.Name() != name &&
               (other.Area().GetNode().SiblingIndex() < view->Area().GetNode().SiblingIndex() ||
                !IsFullyVisibleFrom(view->Area(), other.Area()));
    };
    // With fewer than two views there is nothing that could cover this one.
    return world.Gets<IViewObject>().size() < 2 || world.Get<IViewObject>(leavesItFree);
}

} // namespace Tessaron
