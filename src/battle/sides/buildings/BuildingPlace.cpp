/*
 * Sorts a player's structures into houses and walls by their id and drops the rest; the side and
 * the building mode keep their defaults for the caller to set.
 */
#include "battle/sides/buildings/BuildingPlace.h"

#include "engine/core/Strings.h"
#include "player/WallKind.h"
#include "player/profile/BazaInfo.h"

OrvikColonySpawnData OrvikColonySpawnData::Of(const BazaInfo& baza) {
    OrvikColonySpawnData colony;
    for (const auto& structure : baza.Structures) {
        if (Strings::Contains(structure.id, "Building"))
            colony.buildingPlaces.push_back({structure.place, structure.id});
        if (WallKind::Find(structure.id))
            colony.wallPlaces.push_back({structure.place, structure.id});
    }
    return colony;
}
