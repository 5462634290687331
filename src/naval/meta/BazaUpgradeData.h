#pragma once

#include "settlement/walls/UpgradeInfoData.h"

/// What can be built on the naval base.
struct BazaUpgradeData {
    std::vector<UpgradeInfoData> upgrades;

    FIELDS(upgrades)
};
