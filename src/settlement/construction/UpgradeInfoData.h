/*
 * Holds a build level as plain values with defaults of zero or empty; levels refer to their
 * neighbours by id, not by pointer, so a chain of them is followed by lookup.
 */
#pragma once

#include "engine/fields/Fields.h"

/// One level of something that takes time to build.
struct UpgradeInfoData {
    struct ParameterUpgradeData {
        std::string nameKey;
        float amount = 0;
        std::string kindValue;

        FIELDS(nameKey, amount, kindValue)
    };

    std::string id;
    std::string nameKey;
    int timeSec = 0;
    int requiredExp = 0;
    std::vector<ParameterUpgradeData> info;
    int costBoost = 0;
    std::string prevID;
    std::string nextID;

    FIELDS(id, nameKey, timeSec, requiredExp, info, costBoost, prevID, nextID)
};
