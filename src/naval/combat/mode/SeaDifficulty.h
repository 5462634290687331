#pragma once

#include "battle/mode/difficulty/StoredDifficulty.h"
#include "battle/mode/difficulty/Waves.h"
#include "naval/combat/player/BattlePlayerData.h"

namespace Tessaron {

struct SeaBattleSetup;
struct TessaronModeData;

/// How hard a naval battle is, and how it is kept close.
namespace SeaDifficulty {

/// The numbers of a side: its ships grown by their ranks, then changed by `tables/sea-handicaps.json`.
BattlePlayerData ForPlayer(const TessaronModeData& data, const SeaBattleSetup& setup);
/// Against a person it also gathers at his last pace, and the faster the more he has won.
BattlePlayerData ForEnemy(const TessaronModeData& data, const SeaBattleSetup& setup);

/// How long a fight may last for a player with that many wins: a newcomer's are shorter than `usual`.
float SecondsOfFight(int wins, float usual);

Waves::Rules WavesAtSea();
StoredDifficulty::Rules StoredAtSea();

} // namespace SeaDifficulty

} // namespace Tessaron
