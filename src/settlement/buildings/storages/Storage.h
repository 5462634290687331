/*
 * Adapts the common `Storehouse` to bread: it supplies the record, capacity and prices, and passes
 * bread in and out through `Add` and `Take`.
 */
#pragma once

#include "settlement/buildings/storages/Storehouse.h"
#include "settlement/state/SettlementManagerState.h"

#include <span>

/// Holds the bread that pays for recruits.
class Storage : public Storehouse {
public:
    // Starts with a record of its own, so `Record` has one to read before `SetState`.
    std::shared_ptr<StorageState> state = std::make_shared<StorageState>();

    Storage() : Storehouse(30) {}

    void Fields(FieldVisitor& v) override;

    void SetState(std::shared_ptr<StorageState> newState);
    // Level 1 holds the base alone; from a base of 30, level 3 holds 50.
    int GetCapacity(int level) const override { return baseCapacity + 10 * (level - 1); }
    void AddBread(int amount) { Add(amount); }
    int TakeBread(int amount) { return Take(amount); }

private:
    Numbers Record() const override { return {state->currentLevel, state->currentBread}; }
    std::span<const int> Costs() const override;
    void OnUpgraded() override;
};
