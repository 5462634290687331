#pragma once

#include "battle/ai/Strategy.h"
#include "battle/mode/ModePlay.h"
#include "battle/mode/colony/OrvikColonyData.h"
#include "battle/mode/pickups/BattleBonusSpawner.h"
#include "battle/sides/OrvikBattlePlayerData.h"
#include "battle/troops/towers/TowerData.h"
#include "engine/tweens/Curve.h"
#include "player/profile/GroupUnitInfo.h"

/// The tuning of the troop battle. What `tuning/orvikModeData.json` does not give comes from the tables.
struct BattleTroopsModeData {
    ModePlay modePlay = ModePlay::PvE;
    Vec3 settingsCamera{0}, positionCameraForEndBattleWinPlayer1{0}, positionCameraForEndBattleWinPlayer2{0};
    SourceTroopsData troops = SourceTroopsData::Standard();
    std::vector<PriceUnits> prices = SideTables::Prices();
    OrvikColonyData colonyData;
    CounterData timeFight; ///< Its `maxAmount` is the length of a battle in seconds.
    OrvikBattlePlayerData player = SideTables::Player(); ///< What both sides start from.
    BattlePlayerAIData ai;
    Curve curveDamage;
    BattleBonusSpawnerData battleBonus;
    TowerData towerData;
    /// The two armies, filled in for each battle.
    std::vector<GroupUnitInfo::Unit> troopsPlayer1, troopsPlayer2;
    FIELDS(modePlay, settingsCamera, positionCameraForEndBattleWinPlayer1,
           positionCameraForEndBattleWinPlayer2, troops, prices, colonyData, timeFight, player, ai,
           curveDamage, battleBonus, towerData, troopsPlayer1, troopsPlayer2)
};
