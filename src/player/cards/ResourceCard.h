#pragma once

#include <string>

enum class Rarity { Common, Uncommon, Rare, Epic, Legendary };

/// One card, as the lottery or an offer hands it out.
struct ResourceCard {
    std::string Id;
    ::Rarity Rarity = ::Rarity::Common;
};
