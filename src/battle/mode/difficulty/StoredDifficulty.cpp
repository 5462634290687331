/*
 * Keeps the enemy's level and gathering pace in the settings from one battle to the next.
 * `RecordBattle` writes the date, level, pace and collect factor at the end of a battle;
 * `EnemyLevel` and `TakeEnemyInterval` read them for the next. Both readers first ask whether this
 * is a fresh start, which the stored date decides. They must therefore run before `RecordBattle`
 * writes a new date.
 */
#include "battle/mode/difficulty/StoredDifficulty.h"

#include "engine/core/Globals.h"
#include "foundation/time/DateTimeSaver.h"
#include "platform/Console.h"
#include "platform/storage/Settings.h"
#include "platform/time/Clock.h"
#include "progression/difficulty/CircleComplexyManager.h"

#include <cmath>

namespace StoredDifficulty {
namespace {

constexpr auto levelKey = "Win", foughtLevelKey = "WinFought";
constexpr auto lastFightKey = "LastWinFight";
constexpr int topLevel = 7;
constexpr float slowest = CircleComplexyManager::slowestSpeed;

bool IsFreshStart(const Rules& rules) {
    if (!The<Settings>().Has(lastFightKey))
        return true;
    try {
        const auto absence = The<Clock>().LocalNow() - DateTimeSaver::LoadDateTime(lastFightKey);
        return rules.freshAfterAbsence && absence.Days() > 1;
    } catch (const std::invalid_argument&) {
        // A date that cannot be read counts as a fresh start, so a damaged setting does not stop
        // the battle.
        return true;
    }
}

int FoughtLevel(int whereAbsent) {
    // Until a fought level has been stored, "Win" stands in for it.
    return The<Settings>().GetInt(foughtLevelKey, The<Settings>().GetInt(levelKey, whereAbsent));
}

// With two levels lost by a defeat, 6 becomes 4 and 1 becomes 0. A draw, or a win at the top,
// returns the stored number as it is.
int LevelAfter(int stored, Side failSide, const Rules& rules) {
    const int level = std::clamp(stored, 0, topLevel);
    if (failSide == Side::Second && level < topLevel)
        return level + 1;
    return failSide == Side::First && stored > 0 ? std::max(level - rules.levelsLostByDefeat, 0) : stored;
}

void MoveLevel(Side failSide, const Rules& rules, bool givenUp) {
    auto& settings = The<Settings>();
    const int stored = settings.GetInt(levelKey), fought = FoughtLevel(0);
    const int next = LevelAfter(stored, failSide, rules);
    // If only "Win" is stored, at 5, giving up leaves "Win" at 3 and writes 5 as the fought level,
    // so the enemy stays as strong.
    const int nextFought = givenUp ? fought : LevelAfter(fought, failSide, rules);
    if (next == stored && nextFought == fought)
        return;
    settings.SetInt(levelKey, next);
    settings.SetInt(foughtLevelKey, nextFought);
}

} // namespace

void SetLevel(int level) {
    The<Settings>().SetInt(levelKey, level);
    The<Settings>().SetInt(foughtLevelKey, level);
}

void SetLastCollectFactor(float factor) {
    The<Settings>().SetFloat("LastPrecentEnemyComplexy", factor);
}

int EnemyLevel(const Rules& rules) {
    return IsFreshStart(rules) ? rules.freshLevel : FoughtLevel(rules.freshLevel);
}

float TakeEnemyInterval(const Rules& rules) {
    auto& circle = CircleComplexyManager::My();
    const float speed = circle.SpeedCollectResourceUser();
    // The slow pace is reset in the store but still returned below, which is why it counts just
    // once.
    if (speed > slowest)
        circle.SetSpeedCollectResourceUser(slowest);
    return IsFreshStart(rules) || !std::isfinite(speed) ? slowest : speed;
}

void RecordBattle(Side failSide, float playerSecondsPerItem, float collectFactor, const Rules& rules,
                  bool givenUp) {
    auto& circle = CircleComplexyManager::My();
    DateTimeSaver::SaveDateTime(lastFightKey, The<Clock>().LocalNow());
    MoveLevel(failSide, rules, givenUp);
    // A draw is counted here like a defeat, though it does not move the level.
    if (failSide != Side::Second)
        rules.countBattle ? rules.countBattle() : circle.SaveWin();
    Console::Info("{}", playerSecondsPerItem);
    // `fmin` passes over a NaN, so a battle without a usable pace stores the slowest one.
    circle.SetSpeedCollectResourceUser(std::fmin(playerSecondsPerItem, slowest));
    SetLastCollectFactor(collectFactor);
}

} // namespace StoredDifficulty
