#pragma once

#include "engine/scene/OwnNode.h"
#include "foundation/effects/IEffect.h"

/// A capture soldier's figure, and the effect on his model in which he vanishes.
class DisasterSoldierRender : public Tracked {
public:
    /// When the effect of an attack is over.
    Event<> onAttackOver;

    /// Takes over the model. His figure is its first child.
    explicit DisasterSoldierRender(Ref<Node> model);

    const Ref<Node>& Transform() const { return model; }
    void SetShown(bool shown);
    void Attack(Vec3 target);

private:
    OwnNode model;
    Ref<Node> sprite;
    Owned<IEffect> effectAttack;
};
