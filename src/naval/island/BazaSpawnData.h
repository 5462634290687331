#pragma once

#include "battle/sides/buildings/BuildingPlace.h"

namespace Tessaron {

/// What an island is built from.
struct BazaSpawnData {
    Side baseSide = Side::None;
    /// It is only shown, for the player to build on.
    bool buildingMode = false;
    std::vector<BuildingPlace> buildingPlaces, cannonPlaces;

    FIELDS(baseSide, buildingMode, buildingPlaces, cannonPlaces)
};

} // namespace Tessaron
