#pragma once

#include "settlement/buildings/workshops/Workshop.h"

class GoodsPile;
class TextExtended;

/// Mill and bakery. A delivery of grain starts the baking, which goes on, one loaf a cycle, until the grain
/// is used up or the bread has no more room.
class Mill : public Workshop {
public:
    int maxGrain = 10;
    /// The grain that one loaf takes.
    int grainToBreadRatio = 1;
    Ref<TextExtended> breadText;
    Ref<GoodsPile> grainPile, breadPile;
    std::shared_ptr<MillState> state = std::make_shared<MillState>();

    Mill();

    void Fields(FieldVisitor& v) override;
    void Update() override;

    void SetState(std::shared_ptr<MillState> newState);
    std::shared_ptr<StateSlots> Slots() const override { return state->slots; }
    const std::vector<CitizenState>& SavedWorkers() const override { return state->recruitedWorkers; }
    int Goods() const override { return state->currentBread; }
    int Supplies() const override { return state->currentGrain; }

    /// What does not fit is lost.
    void AddGrain(int amount);
    /// Answers how much the citizen with that id got.
    int TakeBread(int amount, int id);
    void TryStartProcessing();
    bool IsProcessing() const { return baking && !baking->Finished(); }

private:
    Routine Bake();

    Ref<RoutineTask> baking;
};
