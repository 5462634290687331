/*
 * Flies the strike's model to a target and raises a DisasterAttack on the receivers it touches
 * there. Activate comes before MoveTo, because the flight starts from wherever the model is. On
 * arrival the damage is dealt first, then the model is hidden and released, the effect plays and
 * onFinish follows.
 */
#include "battle/strikes/Disaster.h"

#include "battle/strikes/ReceiveDisaster.h"
#include "engine/physics/Physics.h"
#include "engine/tweens/Tween.h"
#include "foundation/basics/NotImplemented.h"

namespace {

constexpr float landingRadius = 0.1f;

} // namespace

void Disaster::Activate(Vec3 position, Side striker) {
    side = striker;
    render->Transform()->SetPosition(position);
    render->SetSide(side);
    render->Show();
}

void Disaster::MoveTo(Vec3 target, std::function<void()> onFinish, Perk perkPower) {
    render->Transform()->LookAt(target);
    Tween::Move(render->Transform(), target, data.speed).OnComplete(*this, [=, this] {
        Landing(target, perkPower);
        render->Landing(target);
        if (onFinish && !Ended())
            onFinish();
    });
}

void Disaster::Landing(Vec3 target, const Perk& perkPower) {
    // The perk is asked on landing, so one whose duration runs out during the flight already
    // multiplies.
    const DisasterAttack attack{target, side, perkPower ? perkPower->GetDamage(data.damage) : data.damage};
    // Searches around the model, not around target, which is only passed on in the attack.
    for (const auto& collider : The<Physics>().Overlap(render->Transform()->Position(), landingRadius))
        if (const auto receiver = collider ? collider->GetNode().Get<ReceiveDisaster>() : nullptr)
            receiver->onAttack.Raise(attack);

    Deactivate();
    onRelease.Raise();
}

void Disaster::SetParent(const Ref<Node>&) {
    throw NotImplemented("Disaster::SetParent");
}
