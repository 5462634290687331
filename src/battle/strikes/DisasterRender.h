#pragma once

#include "battle/Side.h"
#include "engine/scene/OwnNode.h"
#include "foundation/effects/EffectCompoundSettings.h"

class DisasterRenderSettings : public Component {
public:
    /// Played where the strike lands.
    Ref<EffectCompoundSettings> effectCapture;

    void Fields(FieldVisitor& v) override;
};

/// The look of a capture strike.
class DisasterRender : public Tracked {
public:
    /// Takes over the model, a copy of a template such as "sides/Strike".
    explicit DisasterRender(Ref<Node> model);

    const Ref<Node>& Transform() const { return model; }
    /// Colours a model that has a `Livery`.
    void SetSide(Side side) const;
    void Show() { model->SetActive(true); }
    void Hide() { model->SetActive(false); }
    void Landing(Vec3 position);

private:
    OwnNode model;
    Owned<IEffect> effect;
};
