#include "battle/sides/SideTables.h"

#include "engine/data/DataTable.h"

namespace {

const DataTable<OrvikBattlePlayerData> player("tables/battle-side.json");
const DataTable<BuildingsManagerData> buildings("tables/colony-buildings.json");
const DataTable<SourcePeopleData> people("tables/colony-people.json");
const DataTable<std::vector<WallData>> walls("tables/colony-walls.json");

} // namespace

const OrvikBattlePlayerData& SideTables::Player() {
    return *player;
}

const BuildingsManagerData& SideTables::Buildings() {
    return *buildings;
}

const SourcePeopleData& SideTables::People() {
    return *people;
}

const std::vector<WallData>& SideTables::Walls() {
    return *walls;
}
