#pragma once

#include "engine/sound/Sound.h"
#include "engine/sound/SoundLibrary.h"
#include "foundation/effects/BaseEffect.h"

struct EffectAudioSettings final : EffectRecord {
    Ref<Node> anchor; ///< The sound comes from there, wherever the effect is executed.
    SoundName nameItemSound;
    bool dontUsedPooling = false;

    FIELDS_AFTER(EffectRecord, anchor, nameItemSound, dontUsedPooling)

    Owned<IEffect> CreateEffect() const override;
    bool DontUsedPooling() const override { return dontUsedPooling; }
};

/// Plays a sound.
class EffectAudio : public EffectOf<EffectAudioSettings> {
public:
    explicit EffectAudio(const EffectAudioSettings& settings);

    using BaseEffect::Execute;
    void Execute(Vec3 pos, Quat) override { Play(object, pos); }
    void Execute(const Ref<Node>& parent) override { Play(object ? object : parent, {}); }
    void Execute() override { Play(object, {}); }
    void Pause() override { audioObj.Pause(); }
    void Resume() override { audioObj.Resume(); }
    void Stop() override;

private:
    void Play(const Ref<Node>& on, std::optional<Vec3> at);

    Sound audioObj;
};
