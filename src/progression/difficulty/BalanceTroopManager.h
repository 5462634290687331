#pragma once

#include "player/profile/GroupUnitInfo.h"

/// Shapes the enemy's army after the one that the player last won with.
namespace BalanceTroopManager {

using Units = std::vector<GroupUnitInfo::Unit>;

void SaveLastUnitsToPref(const Units& unitsP1, bool win);
/// The enemy gets that army; before the first win, or where it cannot be read, the player's present one.
void CopyPreviousRanksUnits(const Units& currentUnitsP1, Units& unitsP2);
/// From 2 on, that many times a slot of the enemy is drawn and loses a rank, if it has one.
void Complexity(const Units& unitsP1, Units& unitsP2, int sequenceDefeat);

/// The value of `CircleComplexyManager`, but 0 where none is stored.
float SpeedCollectResourceUser();
void SetSpeedCollectResourceUser(float seconds);

} // namespace BalanceTroopManager
