#pragma once

#include "engine/scene/Component.h"
#include "lobby/hexmap/HexCellLogic.h"

namespace Orvik::Hexmap {

/// How a cell begins its level.
class HexCellDefaultInitializer : public Component {
public:
    bool isWalkable = true;
    HexOwner defaultOwner = HexOwner::Neutral;
    BuildingType buildingType = BuildingType::None;
    std::shared_ptr<HexBonusBuildingState> bonusState = std::make_shared<HexBonusBuildingState>();
    ArmyOwner armyOwner = ArmyOwner::Blue;
    int armySize = 0; ///< 0 for no army.
    bool hasSettlement = false;
    std::shared_ptr<SettlementData> settlementData = std::make_shared<SettlementData>();

    void Fields(FieldVisitor& v) override;

    HexCellData CreateDefaultData() const { return {isWalkable}; }
    /// The state shares `bonusState` and `settlementData` with this component.
    std::shared_ptr<HexCellState> CreateDefaultState() const;
    /// Taking such a cell wins the level.
    bool IsRedTown() const { return defaultOwner == HexOwner::Red && hasSettlement; }
};

} // namespace Orvik::Hexmap
