/*
 * Gathers what decides the enemy's strength into one record and derives the enemy's army from it.
 * Read also changes what is stored: it takes the enemy's interval, and a row of the handicap table
 * may set the level back to 0. Two reads in a row can therefore differ.
 */
#include "battle/mode/difficulty/Difficulty.h"

#include "app/config/RemoteConfig.h"
#include "battle/mode/difficulty/Handicaps.h"
#include "battle/mode/difficulty/StoredDifficulty.h"
#include "platform/Console.h"
#include "player/fights/BattleCircle.h"

namespace {

constexpr int stepOfNewcomer = 5;

int TotalRank(const BalanceTroopManager::Units& army) {
    int sum = 0;
    for (const auto& unit : army)
        sum += unit.TotalRank();
    return sum;
}

// Falls by one step per level, and is a fixed value from the top level on. With 2 for easy and a
// step of 0.25, level 3 gives 2 - 0.75 = 1.25.
float CollectFactor(int level) {
    const float easy = RemoteConfig::Float("ComplexyEasy_float");
    const int topLevel = RemoteConfig::Int("ComplexyMaxWin_int");
    const float factor = level >= topLevel
                             ? RemoteConfig::Float("ComplexyHavy_float")
                             : easy - RemoteConfig::Float("ComplexyStep_float") * static_cast<float>(level);
    Console::Info("{}", easy);
    Console::Info("{}", topLevel);
    Console::Info("precent01CollectPeople:  {}", factor);
    return factor;
}

} // namespace

Difficulty Difficulty::Read(int wins, int lesson, const BalanceTroopManager::Units& playersArmy) {
    Difficulty read{.wins = wins, .lesson = lesson, .secondsPerItem = StoredDifficulty::TakeEnemyInterval()};
    const Handicaps& table = Handicaps::OnLand();
    const auto* row = read.IsLesson() ? Handicaps::Find(table.enemyByLesson, lesson)
                                      : Handicaps::Find(table.enemyByWins, wins);
    // Has to come before EnemyLevel is read below, or this battle would still use the old level.
    if (row && row->resetsLevel)
        StoredDifficulty::SetLevel(0);
    // A lesson leaves the remaining fields at their defaults, such as step 12 and an empty army.
    if (read.IsLesson()) {
        Console::Info("Difficulty: lesson {}, the enemy takes people every {:.2f} s", lesson,
                      read.secondsPerItem);
        return read;
    }

    read.defeats = BattleCircle::DefeatsInARow();
    read.level = StoredDifficulty::EnemyLevel();
    read.collectFactor = CollectFactor(read.level);
    read.step = BattleCircle::AgedStep(BattleCircle::Step(stepOfNewcomer));
    BalanceTroopManager::CopyPreviousRanksUnits(playersArmy, read.army);
    Console::Info("Difficulty: {} wins, {} defeats in a row, level {} (gathers at {:.2f}), takes people "
                  "every {:.2f} s, "
                  "step {} of {} for an army of {} ranks",
                  wins, read.defeats, read.level, read.collectFactor, read.secondsPerItem, read.step, topStep,
                  TotalRank(read.army));
    return read;
}

BalanceTroopManager::Units Difficulty::EnemyArmy() const {
    auto units = army;
    // Step 12 passes 0 and leaves the ranks alone; step 9 passes 3.
    BalanceTroopManager::Complexity(army, units, topStep - step);
    return units;
}
