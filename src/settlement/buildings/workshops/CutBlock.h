#pragma once

#include "settlement/buildings/workshops/PickupWorkshop.h"

class Collider;

/// The logging camp. It cuts the logs that woodcutters carry to the wood storage.
class CutBlock : public PickupWorkshop {
public:
    /// A log appears anywhere in its bounds, at the height of their middle.
    Ref<Collider> spawnAreaCollider;
    std::shared_ptr<CutBlockState> state = std::make_shared<CutBlockState>();

    CutBlock();

    void Fields(FieldVisitor& v) override;

    void SetState(std::shared_ptr<CutBlockState> newState);
    std::shared_ptr<StateSlots> Slots() const override { return state->slots; }
    const std::vector<CitizenState>& SavedWorkers() const override { return state->recruitedWorkers; }

private:
    int& Count() const override { return state->currentWood; }
    std::optional<Vec3> ChoosePlace() const override;
};
