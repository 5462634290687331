#pragma once

#include "battle/sides/OrvikBattlePlayerData.h"
#include "battle/sides/buildings/BuildingData.h"
#include "battle/sides/people/PeopleData.h"
#include "battle/sides/walls/WallData.h"

/// The numbers of `data/tables` that fit the templates of `sides/`.
namespace SideTables {

/// Without kinds, prices, side and troops: those are the battle's to give.
const OrvikBattlePlayerData& Player();
/// Of every kind of troop.
std::vector<PriceUnits> Prices();
const BuildingsManagerData& Buildings();
const SourcePeopleData& People();
/// Of every kind, without their archers' numbers.
const std::vector<WallData>& Walls();

/// What the names of the wall places in "sides/Colony" contain.
inline constexpr const char* nameWallObject = "WallPlace";

} // namespace SideTables
