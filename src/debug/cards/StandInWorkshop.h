#pragma once

#include "progression/production/WorkshopUpgrade.h"

/// Plays field, mill or logging camp on the bench: it makes goods by the values of its slots, and unseen
/// workers fetch them. It stands on the node of its `WorkshopUpgrade`.
class StandInWorkshop : public Component, public IWorkshop {
public:
    float baseInterval = 4;
    int baseCapacity = 7;
    /// How long a worker of efficiency 1 is on the way with one load.
    float tripSeconds = 11;
    /// Where the workers take the goods: the field's grain becomes the mill's supplies.
    Ref<StandInWorkshop> deliversTo;
    /// The supplies to begin with; without them it makes its goods from nothing.
    std::optional<int> supplies;

    void Fields(FieldVisitor& v) override;
    void Awake() override;
    void Start() override;

    HeroPlace Place() const override { return upgrade->place; }
    std::shared_ptr<StateSlots> Slots() const override { return slots; }
    int Goods() const override { return goods; }
    int Capacity() const override { return upgrade->EffectiveCapacity(baseCapacity); }
    int Supplies() const override { return supplies.value_or(0); }
    float CycleSeconds() const override;
    double CycleEnd() const override { return cycleEnd; }
    std::vector<int> WorkerIds() const override;

private:
    Routine Produce();
    Routine Carry(int workerIndex);
    void Receive();

    Ref<WorkshopUpgrade> upgrade;
    std::shared_ptr<StateSlots> slots;
    int goods = 0;
    double cycleEnd = 0;
};
