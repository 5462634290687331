#pragma once

#include "player/profile/CommanderInfo.h"

/// Whether a player can take a product, and if not, why.
enum class Availability {
    Now,
    Tomorrow,
    Later,
    AfterSmaller, ///< The smaller ones of its window come first.
    Taken,
};

/// Whether the running game opens the shop's page. Where it does not, what is sold there alone need not be
/// taken first.
struct ShopPage {
    bool isInGame = false;
};

/// Of all that is priced in money a player gets one thing a day, and each only once. What is free can be
/// taken while it has a deal.
Availability AvailabilityOf(const Product& product, const CommanderInfo& player);
