/*
 * Settings for an effect that shows a single object, and the effect that CreateEffect makes from
 * them. The effect is given its template when it is constructed, and may then be executed at a
 * place or under a parent.
 */
#pragma once

#include "foundation/effects/BaseEffect.h"

struct SingleEffectSettings final : IEffectSettings {
    Ref<Node> objectTemplate;
    float lifeTime = 3;
    bool useTargetAttach = false;
    bool dontUsedPooling = false;

    FIELDS(objectTemplate, lifeTime, useTargetAttach, dontUsedPooling)

    std::string Name() const override { return objectTemplate ? objectTemplate->name : ""; }
    Owned<IEffect> CreateEffect() const override;
    bool UseTargetAttach() const override { return useTargetAttach; }
    bool DontUsedPooling() const override { return dontUsedPooling; }
};

/// A template with particles, shown at a place or under a parent. It never counts as playing.
class SingleEffect : public EffectOf<SingleEffectSettings> {
public:
    explicit SingleEffect(const SingleEffectSettings& settings);

    using BaseEffect::Execute;
    void Execute(Vec3 pos, Quat rot) override;
    void Execute(const Ref<Node>& parent) override;
    void Stop() override;

private:
    // Needs an object, which both callers check first, and expects it to be in position already.
    void Show();
};
