#pragma once

#include "foundation/effects/BaseEffect.h"

struct EffectSimpleSettings final : EffectRecord {
    Ref<Node> objectTemplate;
    Ref<Node> anchor; ///< Where the template's copy shows; without a template, the node that shows.
    bool useOnlyAnchorPosAndRot = false;
    bool detach = false;
    bool usedOnceTime = false;
    bool keepLocalScale = false;
    bool dontUsedPooling = false;

    FIELDS_AFTER(EffectRecord, objectTemplate, anchor, useOnlyAnchorPosAndRot, detach, usedOnceTime,
                 keepLocalScale, dontUsedPooling)

    Owned<IEffect> CreateEffect() const override;
    bool DontUsedPooling() const override { return dontUsedPooling; }
};

/// A node that is on while the effect plays.
class SimpleEffect : public EffectOf<EffectSimpleSettings> {
public:
    explicit SimpleEffect(const EffectSimpleSettings& settings);

    using BaseEffect::Execute;
    void Execute(Vec3 pos, Quat rot) override;
    void Execute(const Ref<Node>& parent) override;
    void Execute() override;
    void Attach(const Ref<Node>& parent) override;
    void Stop() override;
    /// Listeners are told before the node goes off.
    void Release() override;

private:
    bool HasObject();
    void Show(bool detach);
};
