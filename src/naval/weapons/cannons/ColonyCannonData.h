#pragma once

#include "battle/troops/guns/GunData.h"
#include "foundation/entity/AmountData.h"

namespace Tessaron {

struct ViewSphereZoneData {
    float radius = 0;

    FIELDS(radius)
};

struct ColonyCannonData {
    std::string id; ///< Its model, "cannon1" to "cannon6", and the key of its name.
    HealthData health;
    EnemyData enemy;
    CannonData cannonData;
    CrewCannonData crewData;
    ViewSphereZoneData viewCommanderData;
    ViewConeAreaData viewCommanderConeData; ///< With an angle above 0 it takes the place of the sphere.

    FIELDS(id, health, enemy, cannonData, crewData, viewCommanderData, viewCommanderConeData)
};

} // namespace Tessaron
