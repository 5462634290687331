/*
 * Picks ships by narrowing a copy of the fleet to one group and then choosing the next or a random
 * one. The caller's fleet is never changed.
 */
#include "player/parts/FleetData.h"

#include "engine/core/Find.h"
#include "engine/core/Random.h"
#include "player/ShipKind.h"

namespace FleetData {
namespace {

constexpr int groupCount = 3;

// Drops ships of unknown kind from every group, although `GetTypeNumber` counts them as group 1.
Ships OfGroup(Ships fleet, int group) {
    std::erase_if(fleet, [&](const auto& ship) {
        const auto* kind = ShipKind::Find(ship);
        return !kind || kind->group != group;
    });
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
    static const OrderedMap<std::string, int> available{{"shun", 0},   {"kamikaze", 1},  {"frig", 2},
                                                        {"linkor", 9}, {"occupier", 20}, {"remtoksmall", 40}};
    return available;
}

int GetTypeNumber(std::string_view idShip) {
    const auto* kind = ShipKind::Find(idShip);
    return kind ? kind->group : 1;
}

// Once the ship is taken out, its old index points at its follower, and the remainder wraps round.
// From kamikaze, pyro and boarding, taking out boarding gives 2 % 2 = 0, so kamikaze. A ship that
// is not in the group leads to the first one too.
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
        // Looks only at ships drawn for lower groups, so the loop must go upwards. A group left
        // empty by this adds no ship.
        if (Holds(drawn, "occupier") || Holds(drawn, "ironclad"))
            std::erase(ships, "remtoksmall");
        if (!ships.empty())
            drawn.push_back(The<Random>().Pick(ships));
    }
    return drawn;
}

} // namespace FleetData
