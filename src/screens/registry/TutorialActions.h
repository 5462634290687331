#pragma once

#include <cstdint>

/// The deeds of the player that a tutorial's tip can wait for.
enum class TutorialActions : uint8_t {
    None,
    FirstEnterBattle,
    SecondEnterBattle,
    ThirdEnterBattle,
    MoveArmy1,
    MoveArmy2,
    MoveArmy3,
    TakeCard,
    UpgradeTroop,
    EnterBaza,
    SelectWall,
    BuildWall,
    BoostWall,
    RecrutingSoldiers,
    AddWorkerMill,
    AddWorkerField,
    AddSettlements,
    EnterLeaderboad,
    EnterUpgradeTroop,
    AddWorkerCublock,
    UpgradeStorage,
    StartBuildWall,
    MoveArmyFromSettlement1,
    MoveArmy4
};
