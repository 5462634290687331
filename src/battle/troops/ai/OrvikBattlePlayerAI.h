#pragma once

#include "battle/troops/ai/Strategy.h"
#include "battle/troops/ai/Tactics.h"
#include "engine/time/RoutineTask.h"

class ITroop;
class Node;
class OrvikBattlePlayer;
class OrvikCollectorPeople;

/// Plays one side with the means of a player. It works through the stages of its strategy, waiting or
/// attacking, and all the while answers the enemies that come near.
class OrvikBattlePlayerAI : public Tracked {
public:
    /// Kinds with their ranks of attack.
    using TroopLevels = std::vector<std::pair<std::string, int>>;

    /// It gets no further than its first attack, and so only defends.
    bool AttackEnemySkip = false;
    /// The battle's routine that sets its pace; it ends with `Stop`.
    Task taskChangeCompexy;

    OrvikBattlePlayerAI(BattlePlayerAIData data, Ref<OrvikBattlePlayer> player, const TroopLevels& = {});

    /// Always from the first goal, with counts drawn anew.
    void Start();
    void Stop();
    void Destroy() { Stop(); }
    bool IsPlaying() const { return static_cast<bool>(strategyTask); }
    OrvikCollectorPeople& CollectorPeople() const;

    /// The enemies near its field that neither militia nor legion faces in their lane.
    std::vector<Ref<ITroop>> TroopThreateningMyBase() const;
    /// The nearest of its places on which a troop of that size touches no other.
    std::optional<Vec3> FindFreePositionForRespawn(Vec3 priority, Vec3 sizeTroop) const;

private:
    struct Stage {
        std::string name;
        /// The defence, then the main task if the goal has one. They wait to be started.
        std::vector<Task> tasks;
        bool complete = false;
    };
    /// An enemy as it stood when its turn came.
    struct Threat {
        Ref<ITroop> enemy;
        Vec3 point;
        float distanceToColony;
    };

    static constexpr double waitOneSec = 0.8;

    void CreateGoals();
    Routine DoStrategy();
    static Routine WaitTask(int countSecond);
    Routine AttackEnemyBaseTask(int countTroop);
    static float GetRandomSpawnXOffset(const Bounds& zone, float startOffset, float endOffset);

    Routine DefenceBaseTask();
    Routine Sweep(std::vector<Ref<ITroop>> threats);
    Routine AnswerHighDanger(std::vector<Ref<ITroop>> enemies);
    Routine AnswerMiddleDanger(std::vector<Ref<ITroop>> enemies);
    Routine SupportWithArchers(std::vector<Ref<ITroop>> enemies);
    Threat Assess(const Ref<ITroop>& enemy) const;
    void Answer(const Threat& threat, const Tactics::Answers& table, int defenderNear);
    void Place(const Tactics::Answer& answer, const Threat& threat);
    int CloseDefenders(const ITroop& enemy) const;
    int LineDefenders(const ITroop& enemy) const;

    bool CanSend(const std::string& kind) const;
    Ref<Node> Beach() const;
    const std::vector<Ref<Node>>& Places() const;
    /// The enemy's position, moved along z to the place of its lane, or else to `zAxis`.
    Vec3 GetCheckPosition(const ITroop& enemy, float zAxis) const;
    /// The place in the lane of that point, or else the point itself.
    Vec3 GetCheckPosition(Vec3 pointSource) const;
    /// The free place nearest to `offsetX` left of the enemy.
    std::optional<Vec3> PositionForRespawn(const Threat& threat, float offsetX, Vec3 sizeTroop) const;
    /// The first of its places that lies no further than that to the side of `x`.
    std::optional<Vec3> PlaceInLane(float x, float tolerance) const;

    BattlePlayerAIData data;
    Ref<OrvikBattlePlayer> player;
    std::vector<Stage> stages;
    Task strategyTask;
    /// Holds its attacks back.
    bool dangerouseForBeach = false;
};
