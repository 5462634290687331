#pragma once

#include "foundation/entity/PlainAmounts.h"
#include "naval/meta/map/GlobalMapData.h"
#include "naval/meta/map/NodeEntity.h"

namespace Tessaron {

/// Sends the island of its entity part of the way towards a target, where it stays.
class AttackProcess : public ComponentEntityOf<AttackProcess> {
public:
    enum class AttackStatus { Idle, Progress };

    Ref<Node> target;
    AttackStatus status = AttackStatus::Idle;

    explicit AttackProcess(AttackData data) : data(data) {}

    void Update();
    void CallOff();

private:
    AttackData data;
};

/// Blows an island up, once.
class DeadProcess : public ComponentEntityOf<DeadProcess> {
public:
    DeadProcess(Ref<Node> render, Ref<IEffect> effect)
        : render(std::move(render)), effect(std::move(effect)) {}

    void Update(bool dead);

private:
    Ref<Node> render;
    Ref<IEffect> effect;
};

/// The player's island, which sails from point to point.
class PlayerIsland : public NodeEntity {
public:
    PlayerIsland(const GlobalMapData& data, Vec3 position, const Ref<Node>& world);

    void LungeAt(const Ref<Node>& target) { attack->target = target; }
    /// Ends a lunge that is under way.
    void SailTo(Vec3 point);

private:
    const Ref<MoveProcess> move;
    const Ref<AttackProcess> attack;
};

class EnemyIsland : public NodeEntity {
public:
    EnemyIsland(const GlobalMapData& data, const PointData& point, const Ref<Node>& world);

    void Defeat() { health->state.amount = 0; }

private:
    const Ref<HealthComponent> health;
    Owned<IEffect> explosion;
};

} // namespace Tessaron
