#include "battle/troops/sight/ViewBoundArea.h"

#include "engine/physics/Physics.h"

void ViewBoundArea::Look() {
    for (const auto& collider : The<Physics>().Overlap(viewPoint->Position(), data.sphereRadius))
        if (auto part = WantedPartOf(*collider); part && TouchesBox(collider->WorldBounds()))
            seen.push_back(std::move(part));
}

// Only the middle of the bounds is turned into the viewer's axes: what is fought is roughly square.
bool ViewBoundArea::TouchesBox(const Bounds& bounds) const {
    const Vec3 middle = viewPoint->InverseTransformDirection(bounds.center - viewPoint->Position());
    return Bounds{data.boxOffset, data.boxSize / 2.f}.Intersects({middle, bounds.extents});
}
