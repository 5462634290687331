#pragma once

#include "battle/troops/guns/GunData.h"

// The numbers of the weapons that only the sea knows.
namespace Tessaron {

struct CrewTowerData {
    float degreeRotatatePerSecond = 0;
    float accuracyAimingDegree = 0; ///< The way back to the hull's direction ends within this angle.
    bool aimingEnable = false;
    float minDistance = 0, maxDistance = 0; ///< Only what lies strictly between the two is a target.

    FIELDS(degreeRotatatePerSecond, accuracyAimingDegree, aimingEnable, minDistance, maxDistance)
};

struct BombData {
    float mass = 0; ///< The damage.
    float radius = 0;
    float maxDistanceFly = 0;
    std::string material;
    Curve curveGravity; ///< Over the way that it has flown, the share of `gravity` that pulls.
    Vec3 gravity = Math::up;
    float timeIntervalRaycast = 0.1f;

    FIELDS(mass, radius, maxDistanceFly, material, curveGravity, gravity, timeIntervalRaycast)
};

struct PullData {
    float speedDragMove = 0;
    float maxDistance = 0; ///< The rope breaks beyond it.
    float minDistance = 0; ///< The tow rests below it.

    FIELDS(speedDragMove, maxDistance, minDistance)
};

struct HarpoonFireData {
    float flyMaxDistance = 0;

    FIELDS(flyMaxDistance)
};

struct HarpoonCannonData {
    EnemyData enemy;
    PullData pullData;
    CrewCannonData crewData;
    ViewRayAreaData viewData;
    HarpoonFireData fireData;

    FIELDS(enemy, pullData, crewData, viewData, fireData)
};

} // namespace Tessaron
