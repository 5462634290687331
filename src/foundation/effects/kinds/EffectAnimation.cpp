#include "foundation/effects/kinds/EffectAnimation.h"

Owned<IEffect> EffectAnimationSettings::CreateEffect() const {
    return Make<EffectAnimation>(*this);
}

void EffectAnimation::Play(ClipPlayer::Stopping stopping) {
    if (WaitsOut(settings.delay))
        return;
    if (settings.animation) {
        settings.animation->Play(settings.nameAnimation, stopping);
        playing = true;
    }
    StartLifeTimer(settings.lifeTime);
}

void EffectAnimation::Stop() {
    BaseEffect::Stop();
    if (settings.animation)
        settings.animation->Stop(settings.nameAnimation);
}

void EffectAnimation::Pause() {
    if (settings.animation)
        settings.animation->Stop();
}

void EffectAnimation::Resume() {
    if (settings.animation)
        settings.animation->Play();
}
