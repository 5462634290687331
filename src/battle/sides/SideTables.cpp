/*
 * Supplies the numbers shared by the sides of a battle. Three sets come from JSON tables, while
 * prices and walls are gathered from the kinds of troops and walls. Prices are built anew on each
 * call; the walls live in one shared object, because `Walls` returns a reference to them.
 */
#include "battle/sides/SideTables.h"

#include "engine/data/DataTable.h"
#include "player/WallKind.h"

namespace {

const DataTable<OrvikBattlePlayerData> player("tables/battle-side.json");
const DataTable<BuildingsManagerData> buildings("tables/colony-buildings.json");
const DataTable<SourcePeopleData> people("tables/colony-people.json");

struct WallsOfAllKinds {
    std::vector<WallData> walls;

    WallsOfAllKinds() {
        for (const auto& kind : WallKind::All())
            walls.push_back({.id = kind.id, .health = {kind.health, kind.health}});
    }
};

} // namespace

const OrvikBattlePlayerData& SideTables::Player() {
    return *player;
}

std::vector<PriceUnits> SideTables::Prices() {
    std::vector<PriceUnits> prices;
    for (const auto& kind : TroopKind::All())
        prices.push_back({kind.id, kind.price});
    return prices;
}

const BuildingsManagerData& SideTables::Buildings() {
    return *buildings;
}

const SourcePeopleData& SideTables::People() {
    return *people;
}

const std::vector<WallData>& SideTables::Walls() {
    return The<WallsOfAllKinds>().walls;
}
