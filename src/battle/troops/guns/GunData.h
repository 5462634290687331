#pragma once

#include "battle/troops/sight/ViewData.h"
#include "battle/troops/weapons/WeaponData.h"

struct CannonData {
    std::string id; ///< The variant of the model to show.
    SourceCannonballData sourceCannonball;
    SourceFlameData sourceFlame;

    FIELDS(id, sourceCannonball, sourceFlame)
};

struct CrewCannonData {
    float timeReload = 0;
    float degreeRotatatePerSecond = 0;
    float accuracyAimingDegree = 0; ///< An aiming crew fires once its target lies within this angle.
    float timeReactionFire = 0;     ///< A crew that does not aim hesitates up to so many seconds.
    bool aimingEnable = false;
    float minDistance = 0, maxDistance = 0; ///< Only what lies strictly between the two is fired at.

    FIELDS(timeReload, degreeRotatatePerSecond, accuracyAimingDegree, timeReactionFire, aimingEnable,
           minDistance, maxDistance)
};

/// The numbers of all crewed guns of one name on a model.
struct ShipCannonData {
    std::string nameCannonObject;
    EnemyData enemy;
    CannonData cannonData;
    CrewCannonData crewData;
    ViewRayAreaData viewData;

    FIELDS(nameCannonObject, enemy, cannonData, crewData, viewData)
};
