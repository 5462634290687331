#pragma once

#include "battle/sides/cards/TroopBuiderData.h"
#include "battle/sides/people/OrvikCollectorPeople.h"
#include "battle/sides/people/PeopleCounter.h"

struct OrvikBattlePlayerData {
    /// The kinds it may field.
    std::vector<std::string> kindUnits;
    Side side = Side::None;
    std::vector<PriceUnits> priceUnits;
    PeopleCounterData counterPeopleData;
    TroopBuiderData builderData;
    CollectorPeopleData collectPeople;
    float castleStrength = 1; ///< How much its heroes add to the health of its castle, as a factor.
    /// Its archers as ranks and heroes made them. Those on the walls know no handicap.
    SharedTroopData wallArchers;
    FIELDS(kindUnits, side, priceUnits, counterPeopleData, builderData, collectPeople)
};
