#include "progression/production/WorldTap.h"

#include "app/scene/ClickBlocker.h"
#include "engine/input/Picking.h"
#include "engine/input/PointerRouter.h"
#include "screens/blockers/UIBlockFlag.h"

COMPONENT(WorldTap, dragThreshold)

void WorldTap::OnPointerDown(const PointerEvent& event) {
    // A sign lies over all colliders, but what blocks the world must block its signs too.
    const auto behind = Picking::InWorld(event.position).node;
    isTap = !behind || !behind->Get<ClickBlocker>();
}

void WorldTap::OnPointerHeld(const PointerEvent& event) {
    isTap &= glm::distance(event.position, event.pressPosition) <= dragThreshold;
}

void WorldTap::OnPointerUp(const PointerEvent& event) {
    OnPointerHeld(event);
    if (isTap && !The<PointerRouter>().IsCalledOff() && IsLive() && !UIBlockFlag::Block3DClick())
        onTap.Raise();
}
