#pragma once

#include "progression/production/StateSlots.h"

/// Field, mill or logging camp, as its slots and its screen see it. It is found in `GameRegister.Objects`.
class IWorkshop {
public:
    virtual ~IWorkshop() = default;

    /// Which of the three it is.
    virtual HeroPlace Place() const = 0;
    /// Null until the workshop has loaded its state.
    virtual std::shared_ptr<StateSlots> Slots() const = 0;

    /// What it has made and nobody has fetched yet: grain, bread or wood.
    virtual int Goods() const = 0;
    /// How many goods may wait.
    virtual int Capacity() const = 0;
    /// What it makes its goods from: the mill's grain.
    virtual int Supplies() const { return 0; }

    virtual float CycleSeconds() const = 0;
    /// The game time at which the running cycle ends.
    virtual double CycleEnd() const = 0;
    /// The ids of the citizens who work there, in the order of their worker places.
    virtual std::vector<int> WorkerIds() const = 0;
    /// Whether it has answered a tap itself, which would else open its screen.
    virtual bool AnswersTap() { return false; }
};
