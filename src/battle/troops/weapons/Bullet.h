#pragma once

#include "battle/troops/weapons/Missile.h"
#include "battle/troops/weapons/WeaponData.h"

/// An arrow or a stone. It passes over everything until it is near the point it was shot at, so that those
/// behind can shoot over those in front.
class Bullet final : public Missile {
public:
    using Data = BulletData;
    using Missile::Missile;

    /// Puts it on a muzzle. It takes its numbers anew each time: both sides shoot from one pool.
    void Setup(const BulletData& data, const Ref<Node>& muzzle);
    void StartForce(int idSource, Vec3 pos, Vec3 directionPoint, float startPowerForce, Vec3 to,
                    const std::optional<DamagePerk>& damagePerk) override;

    /// The way it makes in `timeSec`, facing `dir`, when `share` of the distance lies behind it.
    Vec3 GetOffset(Vec3 dir, float timeSec, float power, float share) const;

private:
    Routine Move(int idSource, float speed, std::optional<DamagePerk> damagePerk);
    ImpactData Impact(int idSource, Vec3 direction, float speed) const;

    BulletData data;
    float distToTarget = 0;
    Vec3 forceDir{0}, targetDir{0};
};
