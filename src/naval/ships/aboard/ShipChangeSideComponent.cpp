/*
 * Restarts a ship that has changed sides, at half its health.
 */
#include "naval/ships/aboard/ShipChangeSideComponent.h"

namespace Tessaron {

void ShipChangeSideComponent::Update(Side side) {
    constexpr float leastHealth = 0.1f;
    const auto& ship = state.ship;
    // The new side is stored before the other checks, so a change during a stop or while sinking
    // is not made up for later.
    if (std::exchange(state.side, side) == side || !ship || ship->IsDie() || !ship->IsActive())
        return;
    ship->Deactivate();
    ship->Activate();
    ship->GetHealth()->Amount.Force(ship->HealthAmount() / 2);
    if (ship->Health01() < leastHealth)
        ship->Die();
}

} // namespace Tessaron
