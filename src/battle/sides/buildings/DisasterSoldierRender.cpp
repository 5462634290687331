/*
 * Shows the soldier's figure and trades it for an effect at the target, whose release is passed on
 * as onAttackOver.
 */
#include "battle/sides/buildings/DisasterSoldierRender.h"

#include "foundation/effects/EffectCompoundSettings.h"

DisasterSoldierRender::DisasterSoldierRender(Ref<Node> given)
    : model(std::move(given)), sprite(model->Child(0)) {}

void DisasterSoldierRender::SetShown(bool shown) {
    sprite->SetActive(shown);
    model->SetActive(shown);
}

void DisasterSoldierRender::Attack(Vec3 target) {
    sprite->SetActive(false);
    // The effect is made once and kept, so a later attack does not subscribe a second time.
    if (!effectAttack) {
        effectAttack = model->Get<EffectCompoundSettings>()->CreateEffect();
        effectAttack->onReleased.Add(*this, [this](IEffect&) { onAttackOver.Raise(); });
    }
    model->SetPosition(target);
    effectAttack->Execute();
}
