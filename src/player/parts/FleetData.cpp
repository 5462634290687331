#include "player/parts/FleetData.h"

#include "engine/core/Find.h"
#include "engine/core/Random.h"
#include "engine/data/DataTable.h"

namespace FleetData {
namespace {

constexpr int groupCount = 3;

struct Table {
    std::array<Ships, groupCount> groups;
    OrderedMap<std::string, int> availableShip;

    FIELDS(groups, availableShip)
};

const DataTable<Table> table("tables/ship-groups.json");

Ships OfGroup(Ships fleet, int group) {
    if (group < 1 || group > groupCount)
        return {};
    std::erase_if(fleet, [&](const auto& ship) { return !Holds(table->groups[group - 1], ship); });
    return fleet;
}

/// Answers the index of the ship that followed it: past the end where none did.
size_t TakeOut(Ships& ships, const std::string& ship) {
    auto place = std::ranges::find(ships, ship);
    if (place != ships.end())
        place = ships.erase(place);
    return place - ships.begin();
}

} // namespace

const OrderedMap<std::string, int>& AvailableShip() {
    return table->availableShip;
}

int GetTypeNumber(std::string_view idShip) {
    for (int group = 1; group <= groupCount; ++group)
        if (Holds(table->groups[group - 1], idShip))
            return group;
    return 1;
}

std::string NextShip(const Ships& allFleet, int changeType, const std::string& ignoreShip) {
    auto ships = OfGroup(allFleet, changeType);
    const size_t next = TakeOut(ships, ignoreShip);
    return ships.empty() ? ignoreShip : ships[next % ships.size()];
}

std::string RandomOneShip(const Ships& allFleet, int changeType, const std::string& ignoreShip) {
    auto ships = OfGroup(allFleet, changeType);
    TakeOut(ships, ignoreShip);
    return ships.empty() ? ignoreShip : The<Random>().Pick(ships);
}

Ships RandomShips(const Ships& allFleet) {
    Ships drawn;
    for (int group = 1; group <= groupCount; ++group) {
        auto ships = OfGroup(allFleet, group);
        if (Holds(drawn, "occupier") || Holds(drawn, "ironclad"))
            std::erase(ships, "remtoksmall");
        if (!ships.empty())
            drawn.push_back(The<Random>().Pick(ships));
    }
    return drawn;
}

} // namespace FleetData
