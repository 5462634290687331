#pragma once

#include "battle/sides/OrvikBattlePlayerData.h"

struct BattleTroopsModeData;
struct Difficulty;

/// Works out the numbers that a side fights with: its ranks and heroes, and the help that a beginner gets.
/// The tuning that it starts from is never changed.
namespace SidePreparation {

OrvikBattlePlayerData ForPlayer(const BattleTroopsModeData& data, const Difficulty& difficulty);
/// Where the machine plays both sides, no difficulty counts.
OrvikBattlePlayerData ForEnemy(const BattleTroopsModeData& data, const Difficulty& difficulty);

} // namespace SidePreparation
