/*
 * Looks ahead from both edges of the hull every 0.3 game seconds, and ends its watch at the first
 * part that either ray meets.
 */
#include "naval/ships/captains/CapitanRemtoksmall.h"

#include "battle/troops/sight/ViewRayArea.h"

namespace Tessaron {

Ref<PartObject> CapitanRemtoksmall::Target(Vec3 pos, Vec3 dir) const {
    // The record names the layers to ignore, hence the inversion.
    return ViewRayArea::GetLook<PartObject>(pos, dir, data.distanceLook, ~data.ignoreLayer);
}

Routine CapitanRemtoksmall::CheckObstacle() {
    onStartEngine.Raise();
    for (;;) {
        for (const float edge : {-data.radiusBoundShip, data.radiusBoundShip}) {
            if (const auto part = Target(ship->Position() + ship->Right() * edge, ship->Forward())) {
                onDetectTarget.Raise(*part);
                onStopEngine.Raise();
                co_return;
            }
        }
        co_await GameSeconds(0.3);
    }
}

} // namespace Tessaron
