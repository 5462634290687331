#pragma once

#include "battle/troops/capture/CapturerColonyData.h"
#include "battle/troops/damage/DamageData.h"
#include "naval/ships/PartData.h"

// The numbers of each kind of ship.
namespace Tessaron {

struct BaseShipData {
    EngineData engineData;
    HealthData healthData;
    FireData fireData;
    int baseRank = 0; ///< Attack and defence grow by so many ranks before those of the player count.

    FIELDS(engineData, healthData, fireData, baseRank)
};

/// Of the kinds that fight their way to the enemy's shore under a `CapitanShun`.
template <class Steering = SteerData, class Crew = CounterData> struct WarshipData : BaseShipData {
    Crew crewData;
    Steering steerData;
    CapitanShunData capitanData;
    CapturerColonyData capturerData;

    FIELDS_AFTER(BaseShipData, crewData, steerData, capitanData, capturerData)
};

/// The guns also say whether the ship takes the hits of friends.
template <class Guns, class Steering = SteerData> struct GunshipData : WarshipData<Steering> {
    Guns cannonData;

    FIELDS_AFTER(WarshipData<Steering>, cannonData)
};

/// Of the shun and the frig.
using ShipData = GunshipData<ShipCannonData>;
using CorvetteData = GunshipData<ShipCannonData, SteerCorvetteData>;
using ShipPyroData = GunshipData<ShipFiregunData>;
using MortarData = GunshipData<LinkorTowerData>;

struct ShipLinkorData : WarshipData<> {
    LinkorTowerData towerData;

    FIELDS_AFTER(WarshipData, towerData)
};

struct ShipBoardingData : WarshipData<SteerData, BoardingCrewData> {
    GroupEntitiesData groupHarpoons;
    HarpoonCannonData harpoonData;

    FIELDS_AFTER(WarshipData, groupHarpoons, harpoonData)
};

struct AerocarrierData : WarshipData<> {
    bool receiveFriendlyFire = true;

    FIELDS_AFTER(WarshipData, receiveFriendlyFire)
};

/// Of the other kinds without guns.
template <class Steering> struct BoatData : BaseShipData {
    CounterData crewData;
    Steering steerData;
    bool receiveFriendlyFire = true;

    FIELDS_AFTER(BaseShipData, crewData, steerData, receiveFriendlyFire)
};

template <class Steering> struct LandingShipData : BoatData<Steering> {
    CapitanOccupationData capitanData;
    CapturerColonyData capturerData;

    FIELDS_AFTER(BoatData<Steering>, capitanData, capturerData)
};

using ShipOccupationData = LandingShipData<SteerOccupationData>;
using IroncladData = LandingShipData<SteerData>;

struct ShipRemtokSmallData : BoatData<SteerData> {
    DogBehaviourData capitanData;
    RepairData repairData;

    FIELDS_AFTER(BoatData, capitanData, repairData)
};

struct BombBoatData : BoatData<SteerOccupationData> {
    BombData bombData;
    Vec3 boundsSize{0.5f}; ///< Width and length of the room that it needs.

    FIELDS_AFTER(BoatData, bombData, boundsSize)
};

struct ShipKamikazeData : BombBoatData {
    CapitanKamikazeData capitanKamikazeData;

    FIELDS_AFTER(BombBoatData, capitanKamikazeData)
};

struct ShipRamData : BombBoatData {
    CapitanOccupationData capitanRamData;
    RamData ramData;
    float dalyKillAfterLanding = 0;

    FIELDS_AFTER(BombBoatData, capitanRamData, ramData, dalyKillAfterLanding)
};

} // namespace Tessaron
