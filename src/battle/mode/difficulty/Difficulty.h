#pragma once

#include "progression/difficulty/BalanceTroopManager.h"

/// All that the strength of one battle's enemy depends on, besides the tuning. README.md tells where each
/// value comes from.
struct Difficulty {
    /// From the step below it on, the enemy has all the ranks of the army that the player last won with.
    static constexpr int topStep = 12;

    int wins = 0;    ///< Of the player; few make the enemy weaker.
    int lesson = 0;  ///< 1 or 2; any other number is a battle like all others, to which the rest applies.
    int defeats = 0; ///< In a row, without those that were given up.
    int level = 0;   ///< From 0 to 7.
    float collectFactor = 1;         ///< What the level makes of the enemy's gathering, where `Waves` begins.
    float secondsPerItem = 2;        ///< The pace at which the enemy takes its people.
    int step = topStep;              ///< One below the stored one, so that each pause makes the enemy weaker.
    BalanceTroopManager::Units army; ///< That the player last won with.

    /// Reads it from what the last battles have left, and logs it. Once for each battle: the level of a
    /// newcomer begins anew here, and a very slow pace is forgotten.
    static Difficulty Read(int wins, int lesson, const BalanceTroopManager::Units& playersArmy);

    bool IsLesson() const { return lesson == 1 || lesson == 2; }
    /// The army of the last win, less a rank for each missing step.
    BalanceTroopManager::Units EnemyArmy() const;
};
