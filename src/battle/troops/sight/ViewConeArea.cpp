/*
 * Takes the colliders within the radius and keeps those that pass an angle test and carry a wanted
 * part.
 */
#include "battle/troops/sight/ViewConeArea.h"

void ViewConeArea::Look() {
    const Vec3 eye = viewPoint->Position();
    for (const auto& collider : The<Physics>().Overlap(eye, data.radius)) {
        // This runs from the collider's nearest point to its node's origin, not from the eye to
        // the target.
        const Vec3 inwards = Math::Normalized(collider->GetNode().Position() - collider->ClosestPoint(eye));
        if (glm::dot(Direction(), inwards) * 90 > data.angleDegree)
            if (auto part = WantedPartOf(*collider))
                seen.push_back(std::move(part));
    }
}
