#pragma once

#include "engine/scene/Node.h"
#include "foundation/effects/IEffect.h"

/// Describes an effect under the name of its node, without building one.
class EffectSettingsComponent : public Component, public IEffectSettings {
public:
    Ref<Node> objectTemplate;
    bool useTargetAttach = false;
    bool dontUsedPooling = false;

    void Fields(FieldVisitor& v) override;

    std::string Name() const override { return GetNode().name; }
    Owned<IEffect> CreateEffect() const override { return {}; }
    bool UseTargetAttach() const override { return useTargetAttach; }
    bool DontUsedPooling() const override { return dontUsedPooling; }
};
