/*
 * Leads one side through its goals with routines. `Start` draws the stages and launches
 * `DoStrategy`, which starts a stage's tasks together, waits for the main one to report its end,
 * and drops them before the next stage. After the last stage a new round is drawn; a goal without
 * a main task holds the round where it is.
 */
#include "battle/ai/StagedOpponent.h"

#include "battle/sides/BattleSide.h"
#include "engine/core/Random.h"
#include "engine/time/Waits.h"
#include "foundation/info/GameInfo.h"

namespace {

using TypeGoal = Strategy::Goal::TypeGoal;

constexpr double leadIn = 0.7;

} // namespace

StagedOpponent::StagedOpponent(BattlePlayerAIData data, Ref<BattleSide> side)
    : data(std::move(data)), played(std::move(side)) {
    The<Random>().Reseed(GameInfo::SeedInt());
}

OrvikCollectorPeople& StagedOpponent::CollectorPeople() const {
    return *played->CollectorPeople;
}

void StagedOpponent::Start() {
    played->Activate();
    CreateGoals();
    strategyTask = StartTask(DoStrategy());
    CollectorPeople().Activate(false);
}

void StagedOpponent::Stop() {
    taskChangeCompexy.reset();
    // `DoStrategy` keeps a reference into `stages` while it waits, so it has to go before they are
    // cleared.
    strategyTask.reset();
    stages.clear();
    played->Deactivate();
}

void StagedOpponent::CreateGoals() {
    stages.clear();
    for (const auto& goal : data.strategy.goals) {
        auto& tasks = stages.emplace_back(goal.name).tasks;
        // First in the list and so started first, which lets it set `dangerouseForBeach` before
        // the attack looks at it.
        tasks.push_back(Make<RoutineTask>(DefenceBaseTask(), false));
        if (goal.type != TypeGoal::WaitSecond && goal.type != TypeGoal::BuildTroop)
            continue;
        const int count = The<Random>().Range(goal.countMin, goal.countMax);
        tasks.push_back(Make<RoutineTask>(
            goal.type == TypeGoal::WaitSecond ? WaitTask(count) : AttackEnemyBaseTask(count), false));
        // Keeps the index and not a reference to the stage, because adding further stages may move
        // the earlier ones in memory.
        tasks.back()->onFinished.Add(
            *this, [this, index = stages.size() - 1](bool) { stages[index].complete = true; });
    }
}

Routine StagedOpponent::DoStrategy() {
    co_await GameSeconds(leadIn);
    while (true) {
        for (Stage& stage : stages) {
            for (const auto& task : stage.tasks)
                task->Start();
            co_await Until([&stage] { return stage.complete; });
            stage.tasks.clear();
        }
        CreateGoals();
        // Without this pause an empty list of goals would make the loop spin forever within one
        // frame.
        co_await NextFrame();
    }
}

Routine StagedOpponent::WaitTask(int countSecond) {
    co_await GameSeconds(countSecond);
}

float StagedOpponent::GetRandomSpawnXOffset(const Bounds& zone, float startOffset, float endOffset) {
    auto& random = The<Random>();
    random.Reseed(GameInfo::SeedInt());
    const float offset = random.Range(zone.extents.x * startOffset, zone.extents.x * endOffset);
    return zone.center.x + (random.Range(0, 100) < 50 ? -offset : offset);
}
