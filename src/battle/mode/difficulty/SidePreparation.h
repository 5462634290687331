#pragma once

#include "battle/sides/OrvikBattlePlayerData.h"

struct BattleSetup;
struct BattleTroopsModeData;

/// Works out the numbers that a side fights with: its ranks and heroes, and the help that a beginner gets.
/// The tuning that it starts from is never changed.
namespace SidePreparation {

OrvikBattlePlayerData ForPlayer(const BattleTroopsModeData& data, const BattleSetup& setup);
/// Unless the machine plays both sides, it also follows the stored difficulty.
OrvikBattlePlayerData ForEnemy(const BattleTroopsModeData& data, const BattleSetup& setup);

} // namespace SidePreparation
