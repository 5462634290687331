/*
 * Gathers colliders by sphere, then keeps those with a wanted part whose bounds touch the turned
 * box and are not too far off in another lane.
 */
#include "battle/troops/sight/ViewBoundArea.h"

#include "engine/physics/Physics.h"

void ViewBoundArea::Look() {
    for (const auto& collider : The<Physics>().Overlap(viewPoint->Position(), data.sphereRadius))
        if (auto part = WantedPartOf(*collider);
            part && TouchesBox(collider->WorldBounds()) && !IsFarAside(collider->WorldBounds()))
            seen.push_back(std::move(part));
}

// Measured in world axes, x across the lanes and z along them. With an asideReach of 1.75, bounds
// that leave gaps of 1.2 in x and 3.7 in z are dropped; with a gap of 0.2 in x they stay.
bool ViewBoundArea::IsFarAside(const Bounds& bounds) const {
    constexpr float betweenLanes = 0.25f;
    const Vec3 gap = glm::abs(bounds.center - viewPoint->Position()) - bounds.extents;
    return data.asideReach > 0 && gap.x > betweenLanes && gap.z > data.asideReach;
}

// Only the middle of the bounds is turned into the viewer's axes: what is fought is roughly square.
bool ViewBoundArea::TouchesBox(const Bounds& bounds) const {
    const Vec3 middle = viewPoint->InverseTransformDirection(bounds.center - viewPoint->Position());
    return Bounds{data.boxOffset, data.boxSize / 2.f}.Intersects({middle, bounds.extents});
}
