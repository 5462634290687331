#pragma once

#include "engine/fields/Fields.h"

/// Where a bounded amount starts, and its bounds.
struct AmountData {
    float startAmount = 0;
    float maxAmount = 0;
    float minAmount = 0;

    FIELDS(startAmount, maxAmount, minAmount)
};

using CounterData = AmountData;
using HealthData = AmountData;
