/*
 * Asks the registry of objects, not the physics, for one object within the bounds of the box and
 * takes over its list of parts.
 */
#include "battle/troops/sight/ViewBoxArea.h"

#include "foundation/registry/ObjectCollect.h"
#include "platform/Console.h"
#include "platform/device/Device.h"

ViewBoxArea::ViewBoxArea(const Ref<Node>& viewPoint)
    : ViewArea(viewPoint, 0.1f), box(viewPoint->Get<BoxCollider>()) {
    if (!box && The<Device>().insideEditor)
        Console::Error("Did not find a object. ({})", viewPoint->Describe());
}

void ViewBoxArea::Look() {
    // Without a collider the list simply stays empty.
    if (!box)
        return;
    const auto found = ObjectCollect::GetIn(box->WorldBounds(), [this](const Tracked& object) {
        const auto* whole = As<IParts>(&object);
        // The owner filter is applied to the object itself, and one part with a wanted tag is
        // enough.
        return whole && Passes(&object) &&
               std::ranges::any_of(whole->Parts(), [this](const auto& part) { return HasWantedTag(part); });
    });
    if (found)
        seen = found.As<IParts>()->Parts();
}
