#pragma once

#include "battle/troops/weapons/WeaponContracts.h"
#include "engine/scene/Node.h"

/// A source whose attacks set out from a muzzle, in the direction in which that points.
class SourceOnMuzzle : public Tracked, public ISourceWeapon {
public:
    void Force(const Ref<ICannonBullet>& bullet, Vec3 targetPos) override {
        if (!bullet || !muzzle)
            return;
        const Vec3 from = muzzle->Position();
        bullet->StartForce(idSource, from, from + muzzle->Forward(), startForce, targetPos, damagePerk);
    }

    /// Anything but a damage perk is ignored.
    void AddPerk(const PerkData& perkData) override {
        if (auto perk = DamagePerk::From(perkData))
            damagePerk = perk;
    }

protected:
    SourceOnMuzzle(int idSource, Ref<Node> muzzle, float startForce)
        : muzzle(std::move(muzzle)), idSource(idSource), startForce(startForce) {}

    const Ref<Node> muzzle;

private:
    int idSource;
    float startForce;
    std::optional<DamagePerk> damagePerk;
};
