#pragma once

#include "battle/troops/weapons/Missile.h"
#include "battle/troops/weapons/WeaponData.h"

/// The shell of a cannon. It leaves along the muzzle and strikes the first thing in its way that is not its
/// owner's.
class Cannonball final : public Missile {
public:
    using Data = CannonballData;
    using Missile::Missile;

    /// Sent to its model at the end of a flight that struck nothing.
    static constexpr auto missMessage = "Miss";

    /// Puts it on a muzzle. It takes its numbers anew each time: many cannons shoot from one pool.
    void Setup(const CannonballData& data, const Ref<Node>& muzzle);
    void StartForce(int idSource, Vec3 pos, Vec3 directionPoint, float startPowerForce, Vec3 to,
                    const std::optional<DamagePerk>& damagePerk) override;

    /// The way it makes in `timeSec`, facing `dir`, when `share` of the distance lies behind it.
    Vec3 GetOffset(Vec3 dir, float timeSec, float power, float share) const;

private:
    Routine Move(int idSource, float speed, std::optional<DamagePerk> damagePerk);

    CannonballData data;
    float distToTarget = 0;
    Vec3 toTarget{0}, forceDir{0};
};
