/*
 * Plain settings records for bonus items: weights by item and by category, and the play times that
 * go with them. They hold no logic, and FIELDS names the members to be read and written.
 */
#pragma once

#include "engine/fields/Fields.h"

struct ItemChance {
    // Stays -1 until an id is given.
    int itemId = -1;
    std::string categoryId;
    float chance = 1;

    FIELDS(itemId, categoryId, chance)
};

struct ItemChanceCategory {
    std::string categoryId;
    float chance = 1;

    FIELDS(categoryId, chance)
};

/// How likely each bonus item is.
struct ItemsBonusInfo {
    std::vector<ItemChanceCategory> ItemChanceCategories;
    std::vector<ItemChance> ItemsChance;

    FIELDS(ItemsChance, ItemChanceCategories)
};

// The defaults keep each minimum below its maximum (2 and 600, 20 and 40, 15 and 30), an order
// that new values should keep.
struct ItemsBonusTimeLimits {
    float minPlayFightTime = 2;
    float maxPlayFightTime = 600;
    float middlePlayTime = 10;
    float minGetItemTime = 20;
    float maxGetItemTime = 40;
    float minGetItemMiddlePlayTime = 15;
    float maxGetItemMiddlePlayTime = 30;

    FIELDS(minPlayFightTime, maxPlayFightTime, middlePlayTime, minGetItemTime, maxGetItemTime,
           minGetItemMiddlePlayTime, maxGetItemMiddlePlayTime)
};
