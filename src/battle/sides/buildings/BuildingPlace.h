#pragma once

#include "battle/Side.h"
#include "engine/fields/Fields.h"

struct BazaInfo;

/// Which kind of building or wall stands on a numbered place of a colony.
struct BuildingPlace {
    int numePlace = 0;
    std::string nameKey;
    FIELDS(numePlace, nameKey)
};

/// What a colony is built from.
struct OrvikColonySpawnData {
    Side baseSide = Side::None;
    /// It is only shown, for the player to build on.
    bool buildingMode = false;
    std::vector<BuildingPlace> buildingPlaces, wallPlaces;
    FIELDS(baseSide, buildingMode, buildingPlaces, wallPlaces)

    /// With the houses and walls that a player has built.
    static OrvikColonySpawnData Of(const BazaInfo& baza);
};
