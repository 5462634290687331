/*
 * Changes the saved records of a cell and raises their events after the new value is in place, so
 * listeners read the current state.
 */
#include "lobby/hexmap/HexCellState.h"

namespace Orvik::Hexmap {

void ArmyState::AddSize(int count) {
    currentSize += count;
    onChangeArmy.Raise(*this);
}

void SettlementData::Fields(FieldVisitor& v) {
    VISIT(v, type, baseDefenseBonus, autoGenerate, soldiersPerMinute, limitArmyForHex,
          limitSpawnSoldiersForHex, minInterval, maxInterval);
    NullWhenEmpty(v, "ownerID", ownerID);
}

void HexBonusBuildingState::SetTarget(int target) {
    // At least 1, or an empty counter would be complete from the start.
    targetAmount = std::max(1, target);
    if (Completed())
        OnCompleted.Raise(*this);
}

void HexBonusBuildingState::AddProgress(int amount) {
    // At 2 of 3, adding 5 stops at 3 and completes; later additions do nothing.
    if (!Completed())
        SetProgress(std::min(currentAmount + amount, targetAmount));
}

void HexBonusBuildingState::SetProgress(int amount) {
    currentAmount = amount;
    OnProgressChanged.Raise(*this);
    // Raised on each call that ends at or above the target, not just the first.
    if (Completed())
        OnCompleted.Raise(*this);
}

void HexBonusBuildingState::Reset() {
    currentAmount = 0;
    OnProgressChanged.Raise(*this);
}

void HexCellState::CreateArmy(ArmyOwner armyOwner, int count) {
    // New records, so an ArmyLogic made earlier still holds the old army.
    armyData = std::make_shared<ArmyData>(ArmyData{.owner = armyOwner, .baseSize = count});
    armyState = std::make_shared<ArmyState>(ArmyState{.currentSize = count});
}

} // namespace Orvik::Hexmap
