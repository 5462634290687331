/*
 * Builds a source for each named point that the level has, then keeps waiting a random time and
 * letting a random source spawn. The routine ends at once if no point was found.
 */
#include "battle/mode/pickups/BattleBonusSpawner.h"

#include "battle/BattleTimer.h"
#include "engine/core/Find.h"
#include "engine/core/Random.h"
#include "engine/time/Waits.h"
#include "platform/Console.h"

namespace {

constexpr double idleSeconds = 100;

} // namespace

BattleBonusSpawner::BattleBonusSpawner(const Node& rigLevel, Ref<BattleTimer> timer,
                                       BattleBonusSpawnerData spawnerData)
    : data(std::move(spawnerData)), timer(std::move(timer)) {
    for (const auto& name : data.nameSourcePoints) {
        if (const auto point = rigLevel.Find(name))
            sources.push_back(Make<SourceBattleBonus>(point, data.sourceData, data.bonusModel));
        else
            Console::Error("{} has no source of pickups \"{}\".", rigLevel.Path(), name);
    }
}

Routine BattleBonusSpawner::Spawn() {
    while (!sources.empty()) {
        // The order of the rows counts: with limits 100 and 0, the first serves until 100 seconds
        // are left, then the second.
        const auto* row = FindIf(data.intervalData,
                                 [&](const auto& each) { return each.timeBattle < timer->LeftSeconds(); });
        // The row chosen before the wait still holds after it. Without one, the loop looks again
        // after 100 seconds and spawns nothing.
        co_await GameSeconds(row ? The<Random>().Range(row->intervalMin, row->intervalMax) : idleSeconds);
        if (row)
            The<Random>().Pick(sources)->Spawn();
    }
}
