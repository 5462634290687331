/*
 * Walks a model from its landing to a target, has its render play the attack there, and goes idle
 * when the render reports that the effect is over.
 */
#include "battle/sides/buildings/DisasterSoldier.h"

DisasterSoldier::DisasterSoldier(const Ref<Node>& model, DisasterSoldierData data)
    : render(Make<DisasterSoldierRender>(model)), data(data) {
    render->onAttackOver.Add(*this, [this] { Deactivate(); });
}

void DisasterSoldier::Activate() {
    active = true;
    render->SetShown(true);
}

void DisasterSoldier::Move(Vec3 landing, Vec3 target, std::function<void()> onAttack) {
    const auto model = render->Transform();
    model->SetPosition(landing);
    model->LookAt({target.x, landing.y, target.z});
    // The distance is multiplied, so speedMove is seconds per unit: 10 units at 0.2 take 2
    // seconds.
    move = Tween::Move(model, target, glm::distance(landing, target) * data.speedMove)
               .OnComplete(*this, [=, this] {
                   Attack(target);
                   if (onAttack)
                       onAttack();
               });
}

void DisasterSoldier::Deactivate() {
    active = false;
    render->SetShown(false);
    move.Kill();
}
