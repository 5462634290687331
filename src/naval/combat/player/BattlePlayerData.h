/*
 * Carries what `BattlePlayer` needs to set up one side, from kinds and prices to the settings of
 * its counter, bar and collector.
 */
#pragma once

#include "battle/sides/people/OrvikCollectorPeople.h"
#include "battle/sides/people/PeopleCounter.h"
#include "naval/ships/bar/ShipsBuider.h"

namespace Tessaron {

struct BattlePlayerData {
    /// The kinds it may launch.
    std::vector<std::string> kindShips;
    Side side = Side::None;
    // Looked up by the kind in lower case.
    std::vector<PriceShip> priceShips;
    PeopleCounterData counterPeopleData;
    ShipsBuiderData builderData;
    CollectorPeopleData collectPeople;

    FIELDS(kindShips, side, priceShips, counterPeopleData, builderData, collectPeople)
};

} // namespace Tessaron
