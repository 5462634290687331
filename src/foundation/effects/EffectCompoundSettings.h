#pragma once

#include "foundation/effects/kinds/EffectAnimation.h"
#include "foundation/effects/kinds/EffectAnimator.h"
#include "foundation/effects/kinds/EffectAudio.h"
#include "foundation/effects/kinds/EffectParticle.h"
#include "foundation/effects/kinds/SimpleEffect.h"

/// Describes effects that play together, with one life time for the whole. Those of `data/templates/effects`
/// are ready to use: make one a child of the thing that plays it, or hand it to `PlayEffect`.
class EffectCompoundSettings : public Component, public IEffectSettings {
public:
    std::string name;
    std::vector<EffectSimpleSettings> simpleData;
    bool usedOnceTime = false; ///< Destroys the effect, with this node, when it is released.
    bool useTargetAttach = false;
    float lifeTime = 1; ///< With 0 it plays until it is stopped.
    float delay = 0;    ///< Plays no part: each part has its own.
    std::vector<EffectAnimatorSettings> animatorData;
    std::vector<EffectAnimationSettings> animsData;
    std::vector<EffectAudioSettings> audioData;
    std::vector<EffectParticleSettings> particleData;

    void Fields(FieldVisitor& v) override;

    std::string Name() const override { return name; }
    /// A `CompoundEffect` whose root is this node.
    Owned<IEffect> CreateEffect() const override;
    bool UseTargetAttach() const override { return useTargetAttach; }
    bool DontUsedPooling() const override { return usedOnceTime; }

    /// The same from a fresh copy of this node, which goes with the effect: for settings in a template.
    [[nodiscard]] Owned<IEffect> CreateEffectOnCopy(const Ref<Node>& parent = {}) const;
};

/// The `lifeTime` of a compound effect whose settings are still there.
std::optional<float> CompoundLifeTime(const IEffect& effect);

/// Plays a copy of a template such as "effects/Coins" once, and takes it away after its life time.
Ref<Node> PlayEffect(const std::string& templateName, Vec3 position, const Ref<Node>& parent = {});
