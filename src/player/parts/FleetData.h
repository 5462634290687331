#pragma once

#include "engine/core/OrderedMap.h"

#include <string>

/// Sorts the kinds of ships into groups 1 to 3, and picks from a fleet by group. Ids are in lower case.
namespace FleetData {

using Ships = std::vector<std::string>;

const OrderedMap<std::string, int>& AvailableShip();

/// A ship of no group counts as group 1.
int GetTypeNumber(std::string_view idShip);

// These two answer `ignoreShip` where the fleet has no other ship of the group.
std::string NextShip(const Ships& allFleet, int changeType, const std::string& ignoreShip);
std::string RandomOneShip(const Ships& allFleet, int changeType, const std::string& ignoreShip);

/// One ship of each group that the fleet has.
Ships RandomShips(const Ships& allFleet);

} // namespace FleetData
