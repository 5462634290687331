#pragma once

#include "battle/CameraGodViewSettings.h"
#include "battle/ai/Strategy.h"
#include "battle/mode/ModePlay.h"
#include "battle/mode/pickups/BattleBonusSpawner.h"
#include "battle/troops/towers/TowerData.h"
#include "engine/tweens/Curve.h"
#include "naval/combat/player/BattlePlayerData.h"
#include "naval/island/BazaData.h"
#include "naval/ships/factory/ShipTable.h"
#include "player/profile/GroupUnitInfo.h"

namespace Tessaron {

/// The tuning of the naval battle. What `tuning/modeData.json` does not give comes from the tables.
struct TessaronModeData {
    ModePlay modePlay = ModePlay::PvE;
    CameraGodViewSettings settingsCamera;
    SourceShipsData ships = ShipTable::Standard().ships;
    std::vector<PriceShip> priceShips = ShipTable::Standard().priceShips;
    BazaData bazaData = IslandTables::Standard();
    CounterData timeFight;   ///< Its `maxAmount` is the length of a battle in seconds.
    BattlePlayerData player; ///< What both sides start from.
    BattlePlayerAIData ai;
    Curve curveDamage;
    BattleBonusSpawnerData battleBonus;
    TowerData towerData;
    /// The two fleets, filled in for each battle.
    std::vector<GroupUnitInfo::Unit> shipsPlayer1, shipsPlayer2;

    FIELDS(modePlay, settingsCamera, ships, priceShips, bazaData, timeFight, player, ai, curveDamage,
           battleBonus, towerData, shipsPlayer1, shipsPlayer2)
};

} // namespace Tessaron
