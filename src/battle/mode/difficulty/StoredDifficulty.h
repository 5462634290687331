#pragma once

#include "battle/Side.h"

/// What one battle leaves in the settings to make the next one easier or harder.
namespace StoredDifficulty {

/// From 0 to 7: a win raises it by one, a defeat lowers it by two.
void SetLevel(int level);
void SetLastCollectFactor(float factor);

/// A player who has been away for two days meets a middling enemy, whatever is stored.
int EnemyLevel();
/// The enemy gathers at the pace that the player showed last time. One slower than 2 seconds counts only
/// once.
float TakeEnemyInterval();

void RecordBattle(Side failSide, float playerSecondsPerItem, float collectFactor);

} // namespace StoredDifficulty
