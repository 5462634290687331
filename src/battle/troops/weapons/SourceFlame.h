#pragma once

#include "battle/troops/weapons/BulletPool.h"
#include "battle/troops/weapons/Flame.h"
#include "battle/troops/weapons/SourceOnMuzzle.h"

/// Gives one muzzle of a cannon its jet of flame. It keeps that jet for as long as it lives.
class SourceFlame final : public SourceOnMuzzle {
public:
    static constexpr int mostOfOneModel = 40;

    SourceFlame(int idSource, Ref<Node> sourceModel, SourceFlameData data);
    ~SourceFlame() override;

    /// Null while other sources hold all the flames of the pool.
    Ref<ICannonBullet> Spawn() override;

private:
    SourceFlameData data;
    std::optional<BulletPoolShare<Flame>> pool;
    Owned<Flame> unpooled;
    Ref<Flame> flame;
};
