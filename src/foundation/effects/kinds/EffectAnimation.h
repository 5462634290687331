#pragma once

#include "engine/animation/ClipPlayer.h"
#include "foundation/effects/BaseEffect.h"

struct EffectAnimationSettings final : EffectRecord {
    Ref<ClipPlayer> animation;
    std::string nameAnimation;
    bool usedOnceTime = false;

    FIELDS_AFTER(EffectRecord, animation, nameAnimation, usedOnceTime)

    Owned<IEffect> CreateEffect() const override;
    bool DontUsedPooling() const override { return usedOnceTime; }
};

/// Plays one clip of a player in the scene.
class EffectAnimation : public EffectOf<EffectAnimationSettings> {
public:
    using EffectOf::EffectOf;

    using BaseEffect::Execute;
    void Execute(Vec3, Quat) override { Play(ClipPlayer::Stopping::All); }
    void Execute(const Ref<Node>&) override { Execute(); }
    void Execute() override { Play(ClipPlayer::Stopping::SameLayer); }
    void Stop() override;
    /// Stops all clips.
    void Pause() override;
    /// Plays the default clip.
    void Resume() override;

private:
    void Play(ClipPlayer::Stopping stopping);
};
