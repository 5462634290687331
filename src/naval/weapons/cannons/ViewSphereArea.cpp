/*
 * Collects the wanted parts whose colliders overlap a sphere of `data.radius` round the view
 * point.
 */
#include "naval/weapons/cannons/ViewSphereArea.h"

namespace Tessaron {

void ViewSphereArea::Look() {
    for (const auto& collider : The<Physics>().Overlap(viewPoint->Position(), data.radius))
        if (auto part = WantedPartOf(*collider))
            seen.push_back(std::move(part));
}

} // namespace Tessaron
