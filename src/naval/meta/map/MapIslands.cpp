/*
 * Drives the islands of the map: the player's lunges and sails, an enemy explodes when its health
 * runs out. Callers only set a target or an amount, and the processes react in their next update.
 */
#include "naval/meta/map/MapIslands.h"

#include "foundation/sound/SoundPlayer.h"

namespace Tessaron {

void AttackProcess::Update() {
    constexpr float arrived = 0.99f;
    if (!target)
        return;
    const auto move = FindComp<MoveProcess>();
    // A target set while idle starts the move once; later updates only wait for its end.
    if (status == AttackStatus::Idle) {
        const Vec3 here = FindComp<TransformData>()->transform->Position();
        move->Go(here, Math::Lerp(here, target->Position(), data.distance01));
        status = AttackStatus::Progress;
    } else if (move->state.progress > arrived) {
        // Dropping the target matters: an idle process that still had one would lunge again from
        // the new place.
        CallOff();
    }
}

void AttackProcess::CallOff() {
    target = nullptr;
    status = AttackStatus::Idle;
}

void DeadProcess::Update(bool dead) {
    if (!dead)
        return;
    render->SetActive(false);
    effect->Execute();
    SoundPlayer::PlaySound("collision_island");
    SoundPlayer::PlaySound("destroy_island");
    // Ends the process, so the sounds and the effect come only once though health stays at zero.
    Destroy();
}

PlayerIsland::PlayerIsland(const GlobalMapData& data, Vec3 position, const Ref<Node>& world)
    : NodeEntity(data.myIslandRender, position, world), move(MoveProcess::Holding(place, data.moveisland)),
      attack(Add<AttackProcess>(data.attackData)->Run(&AttackProcess::Update)) {}

void PlayerIsland::SailTo(Vec3 point) {
    // Comes before the move, or a lunge still waiting to start would replace it.
    attack->CallOff();
    move->Go(Position(), point);
}

EnemyIsland::EnemyIsland(const GlobalMapData& data, const PointData& point, const Ref<Node>& world)
    : NodeEntity(data.enemyIslandRender, point.GetNode().Position(), world),
      health(Add<HealthComponent>(data.healthData, HealthComponent::HealthState{data.healthData.startAmount,
                                                                                data.healthData.maxAmount})) {
    const auto settings = node->Get<IslandSettings>();
    if (!settings->models.empty())
        settings->ground->model = settings->models[point.number % settings->models.size()];
    explosion = settings->dead.effect->CreateEffect();
    Add<DeadProcess>(settings->dead.render, explosion)->Run([this](DeadProcess& process) {
        process.Update(health->state.amount <= 0);
    });
}

} // namespace Tessaron
