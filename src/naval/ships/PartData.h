#pragma once

#include "battle/MovementData.h"
#include "battle/troops/guns/GunData.h"
#include "foundation/entity/AmountData.h"
#include "naval/weapons/WeaponData.h"

// The numbers of the things that ships are put together from.
namespace Tessaron {

/// For a steering that passes through the parts with some tag.
struct SteerOccupationData : SteerData {
    std::string ignoreTagPartObject = "bounds"; ///< It counts for every tag that contains it.

    FIELDS_AFTER(SteerData, ignoreTagPartObject)
};
using SteerKamikazeData = SteerOccupationData;
using SteerRamData = SteerOccupationData;

struct SteerCorvetteData : SteerOccupationData {
    float contactFriendObstacle = 1; ///< Friends that are farther away are not in the way.

    FIELDS_AFTER(SteerOccupationData, contactFriendObstacle)
};

struct CapitanShunData {
    float distanceLook = 0; ///< To either side.
    float distanceLookBeach = 0;
    LayerMask layersBeach;
    float sizeZShip = 0; ///< The bow and stern rays start so far from the middle.
    LayerMask ignoreLayer = LayerMask::None();

    FIELDS(distanceLook, distanceLookBeach, layersBeach, sizeZShip, ignoreLayer)
};

struct CapitanLinkorData {
    float multReduceSpeed = 0, distanceLook = 0, sizeZShip = 0;
    LayerMask ignoreLayer = LayerMask::None();

    FIELDS(multReduceSpeed, distanceLook, sizeZShip, ignoreLayer)
};

struct CapitanOccupationData {
    float distanceStopEngine = 0;
    PartTags parts;
    ViewRayAreaData viewData; ///< Its ray is one unit long, whatever this says.

    FIELDS(distanceStopEngine, parts, viewData)
};

struct CapitanKamikazeData {
    float distanceLook = 0;
    float distanceDetonation = 0;
    LayerMask ignoreLayer = LayerMask::None();

    FIELDS(distanceLook, distanceDetonation, ignoreLayer)
};

struct CapitanRemtoksmallData {
    float distanceLook = 0;
    float radiusBoundShip = 0.6f;
    LayerMask ignoreLayer = LayerMask::None();

    FIELDS(distanceLook, radiusBoundShip, ignoreLayer)
};

struct DogBehaviourData {
    float distanceToSideViewShip = 0; ///< Half the width of its lane.
    float distanceStop = 0;
    float speedBackToHome = 0;

    FIELDS(distanceToSideViewShip, distanceStop, speedBackToHome)
};

struct LinkorTowerData : ShipCannonData {
    std::string nameTowerObject;
    CrewTowerData crewTowerData;
    ViewConeAreaData viewTowerData;

    FIELDS_AFTER(ShipCannonData, nameTowerObject, crewTowerData, viewTowerData)
};

struct ShipFiregunData {
    std::string nameCannonObject;
    EnemyData enemy;
    CannonData cannonData;
    CrewCannonData crewData;
    ViewConeAreaData viewData;

    FIELDS(nameCannonObject, enemy, cannonData, crewData, viewData)
};

struct RepairData {
    float interval = 0;
    float amount = 0;
    float maxDistRepair = 0;

    FIELDS(interval, amount, maxDistRepair)
};

struct RamData {
    std::string nameObject; ///< Each node of that name casts a ray from its child "RootWeapon".
    std::string material;
    float mass = 0; ///< The damage.
    float timeIntervalRaycast = 0;
    float distance = 0;
    bool friendFire = false;

    FIELDS(nameObject, material, mass, timeIntervalRaycast, distance, friendFire)
};

struct BoardingCrewData {
    CounterData baseData;
    float damagerPerSecond = 0; ///< Defenders that it overcomes.

    FIELDS(baseData, damagerPerSecond)
};

struct GroupEntitiesData {
    std::string nameObject;

    FIELDS(nameObject)
};

} // namespace Tessaron
