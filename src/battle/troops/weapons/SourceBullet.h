#pragma once

#include "battle/troops/weapons/Bullet.h"
#include "battle/troops/weapons/SourceMissile.h"

/// Gives an archer his arrows and a catapult its stones.
class SourceBullet final : public SourceMissile<Bullet> {
public:
    static constexpr int mostOfOneId = 100;

    SourceBullet(int idSource, Ref<Node> sourceModel, const SourceBulletData& data);

    Ref<ICannonBullet> Spawn() override;
};
