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
constexpr int middleLevel = 3, topLevel = 7;
constexpr float slowest = CircleComplexyManager::slowestSpeed;

bool WasAway() {
    if (!The<Settings>().Has(lastFightKey))
        return true;
    try {
        return (The<Clock>().LocalNow() - DateTimeSaver::LoadDateTime(lastFightKey)).Days() > 1;
    } catch (const std::invalid_argument&) {
        return true;
    }
}

void MoveLevel(Side failSide) {
    const int stored = The<Settings>().GetInt(levelKey);
    const int level = std::clamp(stored, 0, topLevel);
    if (failSide == Side::Second && level < topLevel)
        SetLevel(level + 1);
    if (failSide == Side::First && stored > 0)
        SetLevel(std::max(level - 2, 0));
}

} // namespace

void SetLevel(int level) {
    The<Settings>().SetInt(levelKey, level);
}

void SetLastCollectFactor(float factor) {
    The<Settings>().SetFloat("LastPrecentEnemyComplexy", factor);
}

int EnemyLevel() {
    return WasAway() ? middleLevel : The<Settings>().GetInt(levelKey, middleLevel);
}

float TakeEnemyInterval() {
    auto& circle = CircleComplexyManager::My();
    const float speed = circle.SpeedCollectResourceUser();
    if (speed > slowest)
        circle.SetSpeedCollectResourceUser(slowest);
    return WasAway() || !std::isfinite(speed) ? slowest : speed;
}

void RecordBattle(Side failSide, float playerSecondsPerItem, float collectFactor) {
    auto& circle = CircleComplexyManager::My();
    DateTimeSaver::SaveDateTime(lastFightKey, The<Clock>().LocalNow());
    MoveLevel(failSide);
    if (failSide != Side::Second)
        circle.SaveWin();
    Console::Info("{}", playerSecondsPerItem);
    circle.SetSpeedCollectResourceUser(std::fmin(playerSecondsPerItem, slowest));
    SetLastCollectFactor(collectFactor);
}

} // namespace StoredDifficulty
