#pragma once

#include "battle/MovementData.h"
#include "battle/troops/guns/GunData.h"
#include "foundation/entity/AmountData.h"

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

struct CrewTowerData {
    float degreeRotatatePerSecond = 0;
    float accuracyAimingDegree = 0; ///< The way back to the hull's direction ends within this angle.
    bool aimingEnable = false;
    float minDistance = 0, maxDistance = 0; ///< Only what lies strictly between the two is a target.

    FIELDS(degreeRotatatePerSecond, accuracyAimingDegree, aimingEnable, minDistance, maxDistance)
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

struct BoardingCrewData {
    CounterData baseData;
    float damagerPerSecond = 0; ///< Defenders that it overcomes.

    FIELDS(baseData, damagerPerSecond)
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

struct GroupEntitiesData {
    std::string nameObject;

    FIELDS(nameObject)
};

} // namespace Tessaron
