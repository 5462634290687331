#pragma once

#include "battle/troops/views/EffectSlot.h"

namespace Tessaron {

class BombRenderSettings : public Component {
public:
    Ref<EffectCompoundSettings> effectExplosion;

    void Fields(FieldVisitor& v) override;
};

/// What is seen of a bomb: the model that it is in, and its blast.
class BombRender final : public Tracked {
public:
    explicit BombRender(Ref<Node> model);

    const Ref<Node>& Transform() const { return model; }

    /// Shows it at a place, looking at a point.
    void SetState(Vec3 startPoint, Vec3 directionPoint) const;
    void MoveTo(Vec3 position) const;
    void Show() const { model->SetActive(true); }
    void Hide() const { model->SetActive(false); }
    void ShowExplosion() { effectExplosion.Play(); }
    /// Takes the model away.
    void Destroy() const;

private:
    Ref<Node> model;
    EffectSlot effectExplosion;
};

} // namespace Tessaron
