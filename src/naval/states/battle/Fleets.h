#pragma once

#include "naval/island/BazaSpawnData.h"
#include "player/profile/CommanderInfo.h"
#include "settlement/construction/UpgradeInfoData.h"

class Random;

/// Turns the records of two players into the fleets and islands of a sea battle.
namespace Tessaron::Fleets {

using Units = std::vector<GroupUnitInfo::Unit>;
using Kinds = std::vector<std::string>;

/// What stands finished on the base.
BazaSpawnData IslandOf(const BazaInfo& base, Side side);
/// The enemy's island in the lesson 1 or 2.
BazaSpawnData IslandOfLesson(int lesson);
/// Replaces each building that needs more experience by the best one that needs less, if there is one.
void KeepToReachedBuildings(BazaInfo& base, const std::vector<UpgradeInfoData>& upgrades, int experience);

/// Of the fleet and of the attack list.
void LowerCase(CommanderInfo& player);
/// Gives the fleet a fresh ship for each kind of the attack list that it lacks.
void AddMissingShips(CommanderInfo& player);
/// Mostly, an enemy with three attack ships swaps in the kinds that beat the player's.
void CounterPick(const Kinds& playersAttack, CommanderInfo& enemy, Random& random);

/// In the order of the fleet.
Units ShipsAmong(const GroupUnitInfo& fleet, const Kinds& kinds);
Units ShipsOfLesson(const GroupUnitInfo& fleet, int lesson);
/// The strongest ship of each class that the fleet has.
Units BestShips(const GroupUnitInfo& fleet);

} // namespace Tessaron::Fleets
