#pragma once

#include "engine/animation/Animator.h"
#include "foundation/effects/BaseEffect.h"

struct EffectAnimatorSettings final : EffectRecord {
    struct Parameter {
        std::string name;
        int arg = 0;

        FIELDS(name, arg)
    };
    enum class PlayMode { Clamp, Loop, PingPong };
    struct StateAnim {
        std::string name, clip;
        PlayMode playMode = PlayMode::Clamp;

        FIELDS(name, clip, playMode)
    };

    Ref<Animator> animator;
    std::vector<Parameter> parameters;
    std::string callState;                            ///< Without one, "Start".
    std::vector<StateAnim> ovverideStates{{"Start"}}; ///< Not read by the effect.
    bool usedOnceTime = false;

    FIELDS_AFTER(EffectRecord, animator, parameters, callState, ovverideStates, usedOnceTime)

    Owned<IEffect> CreateEffect() const override;
    bool DontUsedPooling() const override { return usedOnceTime; }
};

/// Plays one state of an animator in the scene, and its state "Stop" at the end.
class EffectAnimator : public EffectOf<EffectAnimatorSettings> {
public:
    using EffectOf::EffectOf;

    using BaseEffect::Execute;
    void Execute(Vec3, Quat) override { Execute(); }
    void Execute(const Ref<Node>&) override { Execute(); }
    void Execute() override;
    void Stop() override;
    void Pause() override { SetSpeed(0); }
    void Resume() override { SetSpeed(1); }

private:
    void SetSpeed(float speed) const;
};
