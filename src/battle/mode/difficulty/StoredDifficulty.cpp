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

constexpr auto levelKey = "Win";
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
        return true;
    }
}

void MoveLevel(Side failSide, const Rules& rules) {
    const int stored = The<Settings>().GetInt(levelKey);
    const int level = std::clamp(stored, 0, topLevel);
    if (failSide == Side::Second && level < topLevel)
        SetLevel(level + 1);
    if (failSide == Side::First && stored > 0)
        SetLevel(std::max(level - rules.levelsLostByDefeat, 0));
}

} // namespace

void SetLevel(int level) {
    The<Settings>().SetInt(levelKey, level);
}

void SetLastCollectFactor(float factor) {
    The<Settings>().SetFloat("LastPrecentEnemyComplexy", factor);
}

int EnemyLevel(const Rules& rules) {
    return IsFreshStart(rules) ? rules.freshLevel : The<Settings>().GetInt(levelKey, rules.freshLevel);
}

float TakeEnemyInterval(const Rules& rules) {
    auto& circle = CircleComplexyManager::My();
    const float speed = circle.SpeedCollectResourceUser();
    if (speed > slowest)
        circle.SetSpeedCollectResourceUser(slowest);
    return IsFreshStart(rules) || !std::isfinite(speed) ? slowest : speed;
}

void RecordBattle(Side failSide, float playerSecondsPerItem, float collectFactor, const Rules& rules) {
    auto& circle = CircleComplexyManager::My();
    DateTimeSaver::SaveDateTime(lastFightKey, The<Clock>().LocalNow());
    MoveLevel(failSide, rules);
    if (failSide != Side::Second)
        rules.countBattle ? rules.countBattle() : circle.SaveWin();
    Console::Info("{}", playerSecondsPerItem);
    circle.SetSpeedCollectResourceUser(std::fmin(playerSecondsPerItem, slowest));
    SetLastCollectFactor(collectFactor);
}

} // namespace StoredDifficulty
