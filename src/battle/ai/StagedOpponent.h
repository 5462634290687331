#pragma once

#include "battle/ai/Strategy.h"
#include "engine/time/RoutineTask.h"

class BattleSide;
class OrvikCollectorPeople;

/// Plays one side with the means of a player. It works through the stages of its strategy, waiting or
/// attacking, and all the while answers the enemies that come near. How it does the two is up to its kind.
class StagedOpponent : public Tracked {
public:
    /// The battle's routine that sets its pace; it ends with `Stop`.
    Task taskChangeCompexy;

    /// Always from the first goal, with counts drawn anew.
    void Start();
    void Stop();
    bool IsPlaying() const { return static_cast<bool>(strategyTask); }
    OrvikCollectorPeople& CollectorPeople() const;

    /// An x to the left or right of the zone's middle, between those shares of its half width away.
    static float GetRandomSpawnXOffset(const Bounds& zone, float startOffset, float endOffset);

protected:
    /// Seeds the game's chance anew.
    StagedOpponent(BattlePlayerAIData data, Ref<BattleSide> side);

    /// Runs anew in every stage, and never ends by itself.
    virtual Routine DefenceBaseTask() = 0;
    virtual Routine AttackEnemyBaseTask(int count) = 0;

    /// Holds its attacks back.
    bool dangerouseForBeach = false;

private:
    struct Stage {
        std::string name;
        /// The defence, then the main task if the goal has one. They wait to be started.
        std::vector<Task> tasks;
        bool complete = false;
    };

    void CreateGoals();
    Routine DoStrategy();
    static Routine WaitTask(int countSecond);

    BattlePlayerAIData data;
    Ref<BattleSide> played;
    std::vector<Stage> stages;
    Task strategyTask;
};
