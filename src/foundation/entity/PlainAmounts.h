#pragma once

#include "foundation/entity/AmountData.h"
#include "foundation/entity/ComponentEntity.h"

/// A count that tells nobody when it changes.
class CounterComponent : public ComponentEntityOf<CounterComponent> {
public:
    using Data = AmountData;
    struct State {
        float currentAmount = 0, maxAmount = 0, minAmount = 0;
    };

    Data data;
    State state;

    explicit CounterComponent(Data data)
        : data(data), state{data.startAmount, data.maxAmount, data.minAmount} {}
};

/// Health that tells nobody when it changes.
class HealthComponent : public ComponentEntityOf<HealthComponent> {
public:
    struct HealthState {
        float amount = 0, maxAmount = 0, minAmount = 0;
    };

    HealthData data;
    HealthState state;

    HealthComponent(HealthData data, HealthState state) : data(data), state(state) {}
};
