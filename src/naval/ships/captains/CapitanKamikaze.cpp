/*
 * Polls once a frame for an enemy ship within five detonation distances and reports how near it
 * is. The watch ends with a single halt once an enemy is within the detonation distance itself.
 */
#include "naval/ships/captains/CapitanKamikaze.h"

#include "foundation/registry/ObjectCollect.h"
#include "naval/ships/IShip.h"

namespace Tessaron {

void CapitanKamikaze::Activate(Side given, bool) {
    side = given;
    lookEnemy = StartTask(CheckCanAttack());
}

float CapitanKamikaze::DistanceTo(const IShip& other) const {
    return glm::distance(other.Transform()->Position(), ship->Position());
}

Ref<IShip> CapitanKamikaze::FirstEnemyWithin(float reach) const {
    return ObjectCollect::GetIn<IShip>({ship->Position(), Vec3(reach)}, [&](const IShip& other) {
        return other.GetSide() != side && DistanceTo(other) < reach;
    });
}

Routine CapitanKamikaze::CheckCanAttack() {
    const float sight = 5 * data.distanceDetonation;
    onStartEngine.Raise();
    for (;;) {
        if (const auto enemy = FirstEnemyWithin(sight)) {
            // With a detonation distance of 2, `sight` is 10: an enemy at 9 gives (10 - 9 + 2) /
            // 10 = 0.3.
            onDetectEnemy.Raise((sight - DistanceTo(*enemy) + data.distanceDetonation) / sight);
            // Searches anew, for nothing makes the ship found above the nearest one.
            if (FirstEnemyWithin(data.distanceDetonation)) {
                onStopEngine.Raise();
                co_return;
            }
        }
        co_await NextFrame();
    }
}

} // namespace Tessaron
