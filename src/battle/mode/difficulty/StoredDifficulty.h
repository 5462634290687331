#pragma once

#include "battle/Side.h"

/// What one battle leaves in the settings to make the next one easier or harder.
namespace StoredDifficulty {

/// What differs between the kinds of battle. As it comes, it is that of the troop battle.
struct Rules {
    int levelsLostByDefeat = 2;
    /// The level of a fresh start: the first battle, and with `freshAfterAbsence` one after two days away.
    int freshLevel = 3;
    bool freshAfterAbsence = true;
    /// Counts a battle that was not won in the circle of its kind; without it, in that of the troops.
    void (*countBattle)() = nullptr;
};

/// From 0 to 7: a win raises it by one, a defeat lowers it. One that was given up lowers only the stored
/// "Win", and not what the enemy goes by.
void SetLevel(int level);
void SetLastCollectFactor(float factor);

/// A fresh start goes before what is stored.
int EnemyLevel(const Rules& rules = {});
/// The enemy gathers at the pace that the player showed last time. One slower than 2 seconds counts only
/// once.
float TakeEnemyInterval(const Rules& rules = {});

void RecordBattle(Side failSide, float playerSecondsPerItem, float collectFactor, const Rules& rules = {},
                  bool givenUp = false);

} // namespace StoredDifficulty
