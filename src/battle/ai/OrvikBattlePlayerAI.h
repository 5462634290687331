#pragma once

#include "battle/ai/StagedOpponent.h"
#include "player/TroopKind.h"

class ITroop;
class Node;
class OrvikBattlePlayer;

/// The opponent of the troop battle.
class OrvikBattlePlayerAI : public StagedOpponent {
public:
    /// Kinds with their ranks of attack.
    using TroopLevels = std::vector<std::pair<std::string, int>>;

    /// It gets no further than its first attack, and so only defends.
    bool AttackEnemySkip = false;

    OrvikBattlePlayerAI(BattlePlayerAIData data, Ref<OrvikBattlePlayer> player,
                        const TroopLevels& troopsLevel = {});

    /// The enemies near its field that neither militia nor legion faces in their lane.
    std::vector<Ref<ITroop>> TroopThreateningMyBase() const;
    /// The nearest of its places on which a troop of that size touches no other.
    std::optional<Vec3> FindFreePositionForRespawn(Vec3 priority, Vec3 sizeTroop) const;

    // What a tactic may ask besides. The standard one does not.
    /// Its militia, legions and spearmen that have no archers of its own in their lane.
    std::vector<Ref<ITroop>> FindTroopsForArcherSupport() const;
    /// The nearest of its places that has room, and no enemy squad in its lane.
    std::optional<Vec3> FindEmptyZoneForAttack(Vec3 priority, Vec3 sizeTroop) const;
    /// Its place that follows the one in the lane of that point. The first follows the last, and a point
    /// between the lanes.
    std::optional<Vec3> NextPointForRespawn(Vec3 point) const;

private:
    /// An enemy as it stood when its turn came.
    struct Threat {
        Ref<ITroop> enemy;
        Vec3 point;
        float distanceToColony;
    };

    /// Which of an enemy's answers count.
    using Answers = std::vector<TroopRecord::Answer> TroopRecord::*;

    static constexpr double waitOneSec = 0.8;

    Routine AttackEnemyBaseTask(int countTroop) override;

    Routine DefenceBaseTask() override;
    Routine Sweep(std::vector<Ref<ITroop>> threats);
    Routine AnswerHighDanger(std::vector<Ref<ITroop>> enemies);
    Routine AnswerMiddleDanger(std::vector<Ref<ITroop>> enemies);
    Routine SupportWithArchers(std::vector<Ref<ITroop>> enemies);
    Threat Assess(const Ref<ITroop>& enemy) const;
    void Answer(const Threat& threat, Answers answers, int defenderNear);
    void Place(const TroopRecord::Answer& answer, const Threat& threat);
    /// A kind that covers the others and can be sent; null where there is none.
    const TroopRecord* Cover() const;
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

    Ref<OrvikBattlePlayer> player;
};
