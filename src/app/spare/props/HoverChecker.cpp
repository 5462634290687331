/*
 * Runs an endless routine that waits, casts a ray from the provider and raises an event when the
 * node it meets differs from the last one.
 */
#include "app/spare/props/HoverChecker.h"

#include "engine/physics/Physics.h"

namespace HoverCheck {

HoverChecker::HoverChecker(Ref<IDirectionProvider> provider, LayerMask mask, float distance)
    : provider(std::move(provider)), mask(mask), distance(distance),
      hoverChecking(Node::Create("HoverChecking")) {
    // The routine lives on a node that the checker owns, so giving up that node in `Destroy` also
    // ends the routine.
    hoverChecking->Add<Component>()->Run(Check());
}

Routine HoverChecker::Check() {
    while (true) {
        co_await GameSeconds(freq); // first, or the first find would be told before anybody listens
        if (provider)
            Look();
        else
            onLoseProvdier.Raise(*this);
    }
}

void HoverChecker::Look() {
    const auto hit =
        The<Physics>().Ray(provider->CheckPosition(), provider->CheckDirection(), distance, mask);
    // A miss keeps the old node, so looking away and back at it raises nothing.
    if (!hit || hovered == &hit->GetNode())
        return;
    // Set before the event, so a listener that asks for `HoveredObject` gets the new node.
    hovered = hit->GetNode();
    onHover.Raise(*hovered);
}

} // namespace HoverCheck
