#pragma once

#include "battle/Side.h"
#include "foundation/entity/AmountData.h"

/// One kind of building.
struct BuildingData {
    std::string id;
    HealthData healthData;
    /// What it adds to every item of people that comes out of it.
    int extendPeopleGenerate = 5;
    FIELDS(id, healthData, extendPeopleGenerate)
};

struct RegeneratorHealthData {
    float regenerationAmountPerSecond = 0;
    FIELDS(regenerationAmountPerSecond)
};

struct DisasterSoldierData {
    float speedMove = 0; ///< Seconds for a unit of the way.
    FIELDS(speedMove)
};

struct BuildingsManagerData {
    RegeneratorHealthData regenData;
    DisasterSoldierData desasterSoldierData;
    Side side = Side::None;
    std::vector<BuildingData> buildingsData;
    /// The damage that makes one share of a strike.
    float amountHealthPeerSoldier = 50;
    /// A strike that finds none of them idle reaches its building at once.
    int soldiersOfASide = 1;
    /// How many buildings a strike reaches beyond one for each of its whole shares; always one at least.
    int buildingsBeyondShares = 1;

    FIELDS(regenData, desasterSoldierData, side, buildingsData, amountHealthPeerSoldier, soldiersOfASide,
           buildingsBeyondShares)
};
