#pragma once

#include "foundation/entity/BoundedAmount.h"

/// A stock of something. Both changes notify, even where nothing changes.
class Counter : public Tracked, public BoundedAmount {
public:
    /// Raised before the change, with the amount that was asked for.
    Event<float> onIncrease, onDecrease;

    explicit Counter(CounterData data) : BoundedAmount(data) {}

    /// Keeps fractions.
    void Increase(float amount);
    /// Rounds what is left to a whole number, halves to the even one.
    void Decrease(float amount);
};
