#include "naval/island/BazaData.h"

#include "engine/data/DataTable.h"
#include "naval/ships/factory/ShipTable.h"

namespace Tessaron {

namespace {

const DataTable<SourcePeopleData> islandPeople("tables/island-people.json");

const DataTable<ColonyHealthData>
    islandBuildings("tables/island-buildings.json", [](const ColonyHealthData& table) {
        for (const auto& kind : table.buildingsData)
            RequireData(kind.healthData.maxAmount <= 1000,
                        "no building may outlast the 1,000 of a capitulation");
    });

/// Each kind has this much more health and damage than the one before.
constexpr float growthOfCannons = 1.4f;
constexpr int kindsOfCannons = 6;

std::vector<ColonyCannonData> AllCannons() {
    std::vector<ColonyCannonData> kinds{ShipTable::Standard().cannon1};
    while (kinds.size() < kindsOfCannons) {
        ColonyCannonData next = kinds.back();
        next.id = "cannon" + std::to_string(kinds.size() + 1);
        next.health.startAmount *= growthOfCannons;
        next.health.maxAmount *= growthOfCannons;
        auto& shells = next.cannonData.sourceCannonball;
        shells.id = next.id; // a pool of its own, or it would fire the shells of another kind
        shells.cannonballData.mass *= growthOfCannons;
        kinds.push_back(std::move(next));
    }
    return kinds;
}

} // namespace

BazaData IslandTables::Standard() {
    return {*islandBuildings, *islandPeople, "PlaceCannon", AllCannons()};
}

} // namespace Tessaron
