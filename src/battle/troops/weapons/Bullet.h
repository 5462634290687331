#pragma once

#include "battle/troops/views/CannonballRender.h"
#include "battle/troops/weapons/StrikeTarget.h"
#include "battle/troops/weapons/WeaponContracts.h"
#include "battle/troops/weapons/WeaponData.h"
#include "foundation/pool/IPoolObject.h"

/// An arrow or a stone. It passes over everything until it is near the point it was shot at, so that those
/// behind can shoot over those in front. A pause does not hold it up.
class Bullet final : public Tracked, public ICannonBullet, public IPoolObject {
public:
    explicit Bullet(Ref<Node> model) : render(std::move(model)) {}

    /// Puts it on a muzzle. It takes its numbers anew each time: both sides shoot from one pool.
    void Setup(const BulletData& data, const Ref<Node>& muzzle);
    void StartForce(int idSource, Vec3 pos, Vec3 directionPoint, float startPowerForce, Vec3 to,
                    const std::optional<DamagePerk>& damagePerk) override;
    /// Hides it and releases it, fired or not.
    void PutAway();

    void SetParent(const Ref<Node>& parent) override { render.SetParent(parent); }
    Ref<Node> Transform() const { return render.Transform(); }

    /// The way it makes in `timeSec`, facing `dir`, when `share` of the distance lies behind it.
    Vec3 GetOffset(Vec3 dir, float timeSec, float power, float share) const;

private:
    Routine Move(int idSource, float speed, std::optional<DamagePerk> damagePerk);
    ImpactData Impact(int idSource, Vec3 direction, float speed) const;

    CannonballRender render;
    BulletData data;
    float distToTarget = 0;
    Vec3 forceDir{0}, targetDir{0};
    Task moveTask;
};
