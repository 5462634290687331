#pragma once

#include "engine/core/Event.h"
#include "engine/fields/HandMade.h"
#include "lobby/hexmap/HexTypes.h"

namespace Orvik::Hexmap {

struct HexCellState;
class SettlementLogic;

/// The fixed facts of an army.
struct ArmyData {
    ArmyOwner owner = ArmyOwner::Blue;
    int baseSize = 0;
    int minimalArmy = 1; ///< So many soldiers stay behind when an army marches here.
    FIELDS(owner, baseSize, minimalArmy)
};

/// The changing facts of an army.
struct ArmyState {
    int currentHexId = 0; ///< Stored, and never kept up to date.
    int currentSize = 0;
    ArmyStateType currentArmyState = ArmyStateType::Idle;
    FIELDS(currentHexId, currentSize, currentArmyState)

    HexCellState* currentHex = nullptr; ///< The cell that holds this record.
    Event<const ArmyState&> onChangeArmy;

    void AddSize(int count);
};

struct SettlementData {
    SettlementType type = SettlementType::Village;
    float baseDefenseBonus = 0;
    bool autoGenerate = true;
    float soldiersPerMinute = 1;
    int limitArmyForHex = 30; ///< A larger army does not grow.
    int limitSpawnSoldiersForHex = 3;
    float minInterval = 60, maxInterval = 180;
    std::string ownerID; ///< The user's id on the player's own settlement.

    void Fields(FieldVisitor& v);
};

struct SettlementState {
    int currentHexId = 0;
    float currentDefenseBonus = 0;
    int64_t lastAutoGenerateSoldiers = 0; ///< Seconds since 1970; 0 for never.
    FIELDS(currentHexId, currentDefenseBonus, lastAutoGenerateSoldiers)

    HexCellState* currentHex = nullptr; ///< The cell that holds this record.
    Ref<SettlementLogic> settlementLogic;
};

/// The counter over a bonus: how many blue cells have the building that the bonus asks for.
struct HexBonusBuildingState {
    BuildingType requiredBuilding = BuildingType::None;
    int currentAmount = 0;
    int targetAmount = 1;
    FIELDS(requiredBuilding, currentAmount, targetAmount)

    Event<const HexBonusBuildingState&> OnProgressChanged, OnCompleted;

    bool Completed() const { return currentAmount >= targetAmount; }
    void SetTarget(int target);
    /// Stops at the target.
    void AddProgress(int amount);
    /// May go beyond the target.
    void SetProgress(int amount);
    void Reset();
};

/// Everything about one cell that is saved.
struct HexCellState {
    int cellId = 0;
    HexOwner owner = HexOwner::Neutral;
    bool fogOfWar = false;
    std::shared_ptr<ArmyData> armyData;
    std::shared_ptr<ArmyState> armyState;
    std::shared_ptr<SettlementData> settlementData;
    std::shared_ptr<SettlementState> settlementState;
    std::shared_ptr<HexBonusBuildingState> bonusState;
    HexBonusType bonusType = HexBonusType::None;
    bool bonusTaken = false;
    BuildingType buildingType = BuildingType::None;
    FIELDS(cellId, owner, fogOfWar, armyData, armyState, settlementData, settlementState, bonusState,
           bonusType, bonusTaken, buildingType)

    /// Replaces any army on the cell, without an event.
    void CreateArmy(ArmyOwner armyOwner, int count);

    /// An army may have no soldiers.
    bool HasArmy() const { return armyData && armyState; }
    bool HasIdleArmy() const { return armyState && armyState->currentArmyState == ArmyStateType::Idle; }
    int Soldiers() const { return armyState ? armyState->currentSize : 0; }
    bool HasSettlement() const { return settlementData && settlementState; }
    bool HasBonusToTake() const { return bonusType != HexBonusType::None && !bonusTaken; }
};

} // namespace Orvik::Hexmap
