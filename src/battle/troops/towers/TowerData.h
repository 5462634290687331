#pragma once

#include "battle/MovementData.h"
#include "battle/troops/guns/GunData.h"

struct CrewRotateTowerData {
    float degreeRotatatePerSecond = 0;
    float accuracyAimingDegree = 0; ///< The head stands still while a target lies within this angle.
    Vec3 direction = Math::up;      ///< The axis that the head turns about.
    bool rotateRandom = true;       ///< Chance decides which way round.

    FIELDS(degreeRotatatePerSecond, accuracyAimingDegree, direction, rotateRandom)
};

/// The numbers of a rotating tower and of its guns.
struct TowerData : ShipCannonData {
    SteerData steerData; ///< Only the size of the body counts.
    CrewRotateTowerData crewTowerData;
    ViewConeAreaData viewTowerData;
    std::string nameTowerObject; ///< The node that turns.

    FIELDS_AFTER(ShipCannonData, steerData, crewTowerData, viewTowerData, nameTowerObject)
};
