/*
 * Applies the rules for creating, merging, moving and damaging armies to the cells' states. An
 * ArmyLogic shares its records with the cell it was made from, so its changes show there at once,
 * and a move hands the records over without copying.
 */
#include "lobby/hexmap/HexCellLogic.h"

#include "engine/core/Globals.h"

namespace Orvik::Hexmap {

namespace {

struct ArmyAddedEvent : Event<const HexCellLogic&> {};

} // namespace

Event<const HexCellLogic&>& HexCellLogic::OnArmyAdded() {
    return The<ArmyAddedEvent>();
}

void HexCellLogic::CreateArmy(ArmyOwner owner, int size) {
    state->CreateArmy(owner, size);
    // CreateArmy has just made a new record with no cell in it, so the link is set before
    // listeners see the army.
    state->armyState->currentHex = state.get();
    OnArmyAdded().Raise(*this);
}

ArmyLogic::Merged ArmyLogic::MergeArmy(const ArmyLogic& fromArmy, bool occupate) {
    const int staying = occupate ? 1 : data->minimalArmy;
    if (data->owner != fromArmy.data->owner || fromArmy.state->currentSize < staying)
        return {};
    // From 10 soldiers with 1 staying, 9 move. An army of exactly 1 passes the test above and
    // moves 0.
    const int moving = std::exchange(fromArmy.state->currentSize, staying) - staying;
    state->AddSize(moving);
    return {moving, staying};
}

bool ArmyLogic::TryMoveArmy(HexCellLogic* fromCell, HexCellLogic& toCell) {
    if (state->currentSize <= 0 || !toCell.data.isWalkable)
        return false;
    // Null for an army that comes from no cell. This object's own pointers keep the records alive
    // while the old cell lets go.
    if (fromCell) {
        fromCell->state->armyData.reset();
        fromCell->state->armyState.reset();
    }
    toCell.state->armyData = data;
    toCell.state->armyState = state;
    state->currentHex = toCell.state.get();
    state->currentArmyState = ArmyStateType::Moving;
    return true;
}

void ArmyLogic::ApplyDamage(int damage) {
    // Damage of 8 to 5 soldiers takes 5, so the size cannot fall below zero here.
    state->AddSize(-std::min(damage, state->currentSize));
    if (state->currentSize == 0)
        state->currentArmyState = ArmyStateType::Idle;
}

} // namespace Orvik::Hexmap
