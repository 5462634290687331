#pragma once

#include "settlement/walls/UpgradeInfoData.h"

/// What can be built on the walls and the island.
struct ColonyUpgradeData {
    /// What experience unlocks.
    std::vector<UpgradeInfoData> upgrades;

    FIELDS(upgrades)
};
