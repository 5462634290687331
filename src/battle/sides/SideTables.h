#pragma once

#include "battle/sides/OrvikBattlePlayerData.h"
#include "battle/sides/buildings/BuildingData.h"
#include "battle/sides/people/PeopleData.h"
#include "battle/sides/walls/WallData.h"

/// The numbers of `data/tables` that fit the templates of `sides/`.
namespace SideTables {

/// With the prices, but without kinds, side and troops: those are the battle's to give.
const OrvikBattlePlayerData& Player();
const BuildingsManagerData& Buildings();
const SourcePeopleData& People();
/// "wall1" to "wall14", without their archers' numbers.
const std::vector<WallData>& Walls();

/// What the names of the wall places in "sides/Colony" contain.
inline constexpr const char* nameWallObject = "WallPlace";

} // namespace SideTables
