#pragma once

#include "player/profile/PartShipData.h"

/// A bundle of rewards.
struct ResourcePackage {
    int gold = 0;
    std::vector<PartShipData> shipParts;
    int exp = 0;

    FIELDS(gold, shipParts, exp)
};
