/*
 * Draws a card of a given rarity by weight, and finds a card's rarity by searching the same pools.
 */
#include "player/cards/GachaConfig.h"

#include "engine/core/Random.h"
#include "engine/data/DataTable.h"
#include "engine/text/Localization.h"

namespace {

// A rarity in the table without a text for its name makes the data invalid.
void CheckPools(const OrderedMap<Rarity, GachaConfig::Pool>& pools) {
    for (const auto& [rarity, pool] : pools)
        RequireData(The<Localization>().Has(GachaConfig::NameOf(rarity)),
                    "a text \"" + GachaConfig::NameOf(rarity) + '"');
}

const DataTable<OrderedMap<Rarity, GachaConfig::Pool>> cardPools("tables/card-pools.json", CheckPools);

} // namespace

const OrderedMap<Rarity, GachaConfig::Pool>& GachaConfig::Pools() {
    return *cardPools;
}

std::string GachaConfig::PickCardId(Rarity rarity) {
    if (const Pool* pool = Pools().Find(rarity)) {
        int total = 0;
        for (const auto& [id, weight] : *pool)
            total += weight;
        // Each weight is subtracted in turn until the number falls below zero. With weights 3 and
        // 1, a draw of 2 gives -1 and picks the first card; a draw of 3 gives 0, then -1, and
        // picks the second.
        int drawn = The<Random>().Range(0, total);
        for (const auto& [id, weight] : *pool)
            if ((drawn -= weight) < 0)
                return id;
    }
    // A rarity without a pool ends here.
    throw DataError("the lottery has no card of the rarity " + std::string(EnumName(rarity)));
}

Rarity GachaConfig::RarityOf(std::string_view cardId) {
    // A card listed in several pools gets the rarity of the first.
    for (const auto& [rarity, pool] : Pools())
        if (pool.Find(cardId))
            return rarity;
    return Rarity::Common;
}
