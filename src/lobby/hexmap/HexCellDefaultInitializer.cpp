/*
 * Builds a cell's first state from the component's fields, adding an army only for a positive size
 * and a settlement only when both the flag and its data are there.
 */
#include "lobby/hexmap/HexCellDefaultInitializer.h"

namespace Orvik::Hexmap {

COMPONENT(HexCellDefaultInitializer, isWalkable, defaultOwner, buildingType, bonusState, armyOwner, armySize,
          hasSettlement, settlementData)

std::shared_ptr<HexCellState> HexCellDefaultInitializer::CreateDefaultState() const {
    auto state = std::make_shared<HexCellState>();
    state->owner = defaultOwner;
    state->buildingType = buildingType;
    state->bonusState = bonusState;
    if (armySize > 0)
        state->CreateArmy(armyOwner, armySize);
    if (hasSettlement && settlementData) {
        state->settlementData = settlementData;
        state->settlementState = std::make_shared<SettlementState>();
        // Copied, so that the current bonus can change without touching the shared settlement
        // data.
        state->settlementState->currentDefenseBonus = settlementData->baseDefenseBonus;
    }
    return state;
}

} // namespace Orvik::Hexmap
