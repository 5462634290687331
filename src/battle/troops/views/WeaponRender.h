#pragma once

#include "battle/troops/views/Trunk.h"
#include "battle/troops/views/WarriorRender.h"

/// One of the looks that a weapon may have.
struct WeaponModelData {
    std::string id;
    Ref<Node> go;
    Ref<EffectCompoundSettings> muzzleEffect;
    FIELDS(id, go, muzzleEffect)
};

/// On a warrior's "RootWeapon", if his weapon flashes.
class WeaponRenderSettings : public Component {
public:
    Ref<EffectCompoundSettings> dieEffect, effectFire;
    std::vector<WeaponModelData> cannonModels;

    void Fields(FieldVisitor& v) override;
};

/// Where a warrior's weapon is and points, and what is seen when it is used.
class WeaponRender {
public:
    /// The node is the "RootWeapon" of a figure.
    explicit WeaponRender(const Ref<Node>& modelInstance);

    const Ref<Node>& Transform() const { return node; }
    const Ref<WarriorRender>& Warrior() const { return renderWarrior; }
    /// Null for a weapon without one.
    Ref<Node> Muzzle() const { return trunk ? trunk->SourceBallPoint() : nullptr; }
    Vec3 Direction() const { return node ? node->Forward() : Math::zero; }

    void Fire(int speedReloadRank);
    void LookAt(Vec3 point) const;

    /// Unlike a gun, the weapon is part of the figure: it has one look, and falls with him.
    void SetModel(std::string_view /*id*/) {}
    void RenderShell() {}
    void Die() {}

private:
    Ref<Node> node;
    Ref<WeaponRenderSettings> settings;
    Ref<WarriorRender> renderWarrior;
    std::optional<Trunk> trunk;
};
