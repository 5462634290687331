/*
 * Looks a card's rarity up in a table, and takes a card without an entry as `Common`.
 */
#include "player/cards/ArmyCardRarity.h"

#include "engine/core/OrderedMap.h"
#include "engine/data/DataTable.h"

namespace {
const DataTable<OrderedMap<std::string, Rarity>> rarities("tables/army-card-rarity.json");
}

Rarity ArmyCardRarity(std::string_view cardId) {
    const auto* rarity = rarities->Find(cardId);
    return rarity ? *rarity : Rarity::Common;
}
