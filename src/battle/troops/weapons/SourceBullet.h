#pragma once

#include "battle/troops/weapons/Bullet.h"
#include "battle/troops/weapons/BulletPool.h"

/// Gives an archer his arrows and a catapult its stones, and sends them off from the muzzle.
class SourceBullet final : public Tracked, public ISourceWeapon {
public:
    static constexpr int mostOfOneId = 100;

    SourceBullet(int idSource, Ref<Node> sourceModel, SourceBulletData data);
    /// What it has not fired goes back to the pool; what is in the air flies on while the pool has users.
    ~SourceBullet() override;

    /// The missile rides on the muzzle until it is fired.
    Ref<ICannonBullet> Spawn() override;
    void Force(const Ref<ICannonBullet>& bullet, Vec3 targetPos) override;
    /// Anything but a damage perk is ignored.
    void AddPerk(const PerkData& perkData) override;

private:
    Ref<Bullet> Create();

    int idSource;
    Ref<Node> muzzle;
    SourceBulletData data;
    std::optional<DamagePerk> damagePerk;
    std::optional<BulletPoolShare<Bullet>> pool;
    std::vector<Owned<Bullet>> unpooled;
    std::vector<Ref<Bullet>> unfired;
};
