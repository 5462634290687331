#include "progression/production/WorldTap.h"

#include "screens/blockers/UIBlockFlag.h"

COMPONENT(WorldTap, dragThreshold)

void WorldTap::OnPointerHeld(const PointerEvent& event) {
    dragged |= glm::distance(event.position, event.pressPosition) > dragThreshold;
}

void WorldTap::OnPointerUp(const PointerEvent& event) {
    OnPointerHeld(event);
    if (!dragged && IsLive() && !UIBlockFlag::Block3DClick())
        onTap.Raise();
}
