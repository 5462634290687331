#include "foundation/effects/kinds/EffectAudio.h"

#include "foundation/sound/SoundPlayer.h"

Owned<IEffect> EffectAudioSettings::CreateEffect() const {
    return Make<EffectAudio>(*this);
}

EffectAudio::EffectAudio(const EffectAudioSettings& given) : EffectOf(given) {
    object = settings.anchor;
}

void EffectAudio::Play(const Ref<Node>& on, std::optional<Vec3> at) {
    if (WaitsOut(settings.delay))
        return;
    const std::string& item = settings.nameItemSound;
    audioObj = on   ? SoundPlayer::PlaySound(item, on)
               : at ? SoundPlayer::PlaySound(item, *at)
                    : SoundPlayer::PlaySound(item);
    playing = true;
    StartLifeTimer(settings.lifeTime);
}

void EffectAudio::Stop() {
    audioObj.Stop();
    BaseEffect::Stop();
}
