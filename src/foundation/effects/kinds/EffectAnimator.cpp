#include "foundation/effects/kinds/EffectAnimator.h"

Owned<IEffect> EffectAnimatorSettings::CreateEffect() const {
    return Make<EffectAnimator>(*this);
}

void EffectAnimator::Execute() {
    if (WaitsOut(settings.delay))
        return;
    if (const auto animator = settings.animator) {
        for (const auto& [name, arg] : settings.parameters)
            animator->SetInteger(name, arg);
        animator->Play(settings.callState.empty() ? "Start" : settings.callState);
        playing = true;
    }
    StartLifeTimer(settings.lifeTime);
}

void EffectAnimator::Stop() {
    BaseEffect::Stop();
    if (settings.animator && settings.animator->HasClip("Stop"))
        settings.animator->Play("Stop");
}

void EffectAnimator::SetSpeed(float speed) const {
    if (settings.animator)
        settings.animator->speed = speed;
}
