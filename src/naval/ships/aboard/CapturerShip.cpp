/*
 * Lets only parts owned by ships into the view, then aims at the first one that is foreign.
 */
#include "naval/ships/aboard/CapturerShip.h"

#include "naval/ships/IShip.h"

namespace Tessaron {

void CapturerShip::StartLooking() {
    view->Activate(data.viewParts, [](const Tracked& owner) { return As<IShip>(&owner) != nullptr; });
}

// Empty while no foreign part is in view.
std::optional<Vec3> CapturerShip::Target() {
    for (const auto& part : view->PartObjects())
        if (IsForeign(part))
            return part->GetNode().Position();
    return {};
}

} // namespace Tessaron
