#include "foundation/entity/Counter.h"

#include <cmath>

void Counter::Increase(float amount) {
    onIncrease.Raise(amount);
    Amount.Force(std::min(Amount.Get() + amount, Max.Get()));
}

void Counter::Decrease(float amount) {
    onDecrease.Raise(amount);
    const float left = Amount.Get() - amount;
    Amount.Force(left < Min.Get() ? Min.Get() : std::nearbyint(left));
}
