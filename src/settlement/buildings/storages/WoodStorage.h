/*
 * Ties the general storage to the wood record: the base class reads and writes level and stock
 * through references into it.
 */
#pragma once

#include "settlement/buildings/storages/Storehouse.h"
#include "settlement/state/SettlementManagerState.h"

#include <span>

/// Holds the wood that walls are built of.
class WoodStorage : public Storehouse {
public:
    std::shared_ptr<WoodStorageState> state = std::make_shared<WoodStorageState>();

    WoodStorage() : Storehouse(300) {}

    void Fields(FieldVisitor& v) override;

    void SetState(std::shared_ptr<WoodStorageState> newState);
    // Grows evenly from level 1: 300, 600, 900.
    int GetCapacity(int level) const override { return baseCapacity * level; }
    void AddWood(int amount) { Add(amount); }
    int TakeWood(int amount) { return Take(amount); }

private:
    // The references belong to the current record, so don't keep them across SetState.
    Numbers Record() const override { return {state->currentLevel, state->currentWood}; }
    std::span<const int> Costs() const override;
};
