/*
 * Finds what lies under a pixel. The interface is walked and each shown node is asked whether it
 * stops the pointer; At falls back to a ray from the main camera into the physics world when none
 * does. InterfaceAt uses the same test but gathers all hits.
 */
#include "engine/input/Picking.h"

#include "engine/physics/Physics.h"
#include "engine/render/Camera.h"
#include "engine/ui/Graphic.h"
#include "engine/ui/UiWalk.h"

#include <algorithm>

COMPONENT(PointerLayers, layers)

namespace {

bool Listens(Component* component) {
    return As<PressTarget>(component) || As<DragTarget>(component) || As<DropTarget>(component) ||
           As<HoverTarget>(component) || As<WheelTarget>(component);
}

// One live component is enough. A solid graphic answers by the shape it covers, even if it listens
// as well; another listener takes the whole rectangle. A node with neither lets the pointer
// through.
bool Stops(const ShownNode& shown, Vec2 pixel) {
    if (!shown.takesPointer || !shown.clip.Contains(pixel))
        return false;
    return std::ranges::any_of(shown.GetNode().Components(), [&](Component* component) {
        if (!component->IsLive())
            return false;
        if (auto* graphic = As<Graphic>(component); graphic && graphic->solid)
            return graphic->Covers(pixel);
        return Listens(component) && shown.rect->Contains(pixel);
    });
}

} // namespace

PointerHit Picking::InWorld(Vec2 pixel) {
    const auto camera = Camera::Main();
    // Without a main camera there is no ray, and the empty hit means that nothing is there.
    if (!camera)
        return {};
    const auto filter = camera->GetNode().Get<PointerLayers>();
    const auto hit = The<Physics>().Pick(camera->ScreenPointToRay(pixel),
                                         filter ? filter->layers : LayerMask(), camera->world.Get());
    return hit ? PointerHit{hit->GetNode(), true, hit->point} : PointerHit();
}

std::vector<Ref<Node>> Picking::InterfaceAt(Vec2 pixel) {
    std::vector<Ref<Node>> hits;
    for (const auto& shown : WalkInterface())
        if (Stops(shown, pixel))
            hits.emplace_back(shown.GetNode());
    // The walk runs from back to front, and callers expect the foremost first.
    std::ranges::reverse(hits);
    return hits;
}

PointerHit Picking::At(Vec2 pixel, const Ref<Node>& apart) {
    // From the front, so that what lies under the hit is never laid out.
    const auto all = WalkInterface();
    // A hit within `apart` does not end the search, so what lies behind a dragged node is found.
    // In the interface the point is the pixel itself, with 0 for z.
    for (auto shown = all.rbegin(); shown != all.rend(); ++shown)
        if (Stops(*shown, pixel) && (!apart || !shown->GetNode().IsWithin(*apart)))
            return {shown->GetNode(), false, {pixel, 0}};
    return InWorld(pixel);
}
