#pragma once

#include "engine/core/Reactive.h"
#include "foundation/entity/AmountData.h"

/// What counters and health share: an amount and its bounds, each of which can be watched.
class BoundedAmount {
public:
    Reactive<float> Amount, Max, Min;
    AmountData data;

    /// Not a finite number while `Max` is 0.
    float Amount01() const { return Amount.Get() / Max.Get(); }

protected:
    explicit BoundedAmount(AmountData data)
        : Amount(data.startAmount), Max(data.maxAmount), Min(data.minAmount), data(data) {}
};
