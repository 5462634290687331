#pragma once

#include "engine/core/EnumNames.h"
#include "engine/core/OrderedMap.h"
#include "player/cards/ResourceCard.h"

/// The odds of the card lottery. Its pools are `data/tables/card-pools.json`.
struct GachaConfig {
    /// The energy that one roll takes.
    static constexpr int ClickCost = 10;
    /// The weights of the rarities, before pity.
    static constexpr float LEG_BASE = 0.5f, EPI_BASE = 4, RAR_BASE = 10, UNC_BASE = 25, COM_BASE = 60;
    /// By how much a roll without luck raises the two highest weights, and how far at most.
    static constexpr float PITY_STEP = 0.3f, LEG_CAP = 5, EPI_CAP = 12;

    /// The cards of each rarity with their weights.
    using Pool = OrderedMap<std::string, int>;
    static const OrderedMap<Rarity, Pool>& Pools();

    static std::string PickCardId(Rarity rarity);
    /// `Common` for a card of no pool.
    static Rarity RarityOf(std::string_view cardId);
    /// The key of the rarity's word.
    static std::string NameOf(Rarity rarity) { return "Cards." + std::string(EnumName(rarity)); }
};
