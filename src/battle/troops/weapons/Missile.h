#pragma once

#include "battle/troops/views/CannonballRender.h"
#include "battle/troops/weapons/StrikeTarget.h"
#include "battle/troops/weapons/WeaponContracts.h"
#include "foundation/pool/IPoolObject.h"

/// What arrows, stones and shells have in common: each lies on a muzzle, flies by a rule of its own kind, and
/// is put away.
class Missile : public Tracked, public ICannonBullet, public IPoolObject {
public:
    explicit Missile(Ref<Node> model) : render(std::move(model)) {}

    /// Hides it and releases it, fired or not.
    void PutAway();

    void SetParent(const Ref<Node>& parent) override { render.SetParent(parent); }
    Ref<Node> Transform() const { return render.Transform(); }

protected:
    void LayOn(const Ref<Node>& muzzle);
    /// Takes it off its muzzle, and answers the direction in which it sets out.
    Vec3 LeaveFrom(Vec3 pos, Vec3 directionPoint);

    /// Up to this share of the way to its target a curved flight is steered.
    static constexpr float steeredShare = 0.98f;
    /// The heading of a curved flight that is no longer steered, `seconds` later.
    static Vec3 Bent(Vec3 heading, Vec3 gravity, float seconds);

    CannonballRender render;
    Task moveTask;
};
