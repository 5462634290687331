#pragma once

#include "battle/sides/buildings/BuildingData.h"
#include "battle/sides/buildings/DisasterSoldierRender.h"
#include "engine/tweens/Tween.h"

/// Carries a capture strike from where it landed to a building.
class DisasterSoldier : public Tracked {
public:
    const Owned<DisasterSoldierRender> render;

    /// Takes over the model.
    DisasterSoldier(const Ref<Node>& model, DisasterSoldierData data);

    /// Busy, from `Activate` until the effect of his attack is over.
    bool Active() const { return active; }
    void Activate();
    /// Attacks when he is there; `onAttack` follows.
    void Move(Vec3 landing, Vec3 target, std::function<void()> onAttack);
    void Attack(Vec3 target) { render->Attack(target); }
    void Deactivate();

private:
    DisasterSoldierData data;
    bool active = false;
    Tween move;
};
