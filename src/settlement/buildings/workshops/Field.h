#pragma once

#include "settlement/buildings/workshops/PickupWorkshop.h"

/// Grows the grain that farmers carry to the mill.
class Field : public PickupWorkshop {
public:
    /// A sheaf appears at any of these.
    std::vector<Ref<Node>> spawnPoints;
    std::shared_ptr<FieldState> state = std::make_shared<FieldState>();

    Field();

    void Fields(FieldVisitor& v) override;

    void SetState(std::shared_ptr<FieldState> newState);
    std::shared_ptr<StateSlots> Slots() const override { return state->slots; }
    const std::vector<CitizenState>& SavedWorkers() const override { return state->recruitedWorkers; }

private:
    int& Count() const override { return state->currentGrain; }
    std::optional<Vec3> ChoosePlace() const override;
};
