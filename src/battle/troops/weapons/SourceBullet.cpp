/*
 * Joins the shared pool of its id if the data asks for pooling, and otherwise leaves SourceMissile
 * to make each missile itself.
 */
#include "battle/troops/weapons/SourceBullet.h"

#include "platform/Console.h"

SourceBullet::SourceBullet(int idSource, Ref<Node> sourceModel, const SourceBulletData& data)
    : SourceMissile(idSource, std::move(sourceModel), data.startForce, data.model, data.bulletData) {
    if (data.pooling)
        JoinPool(data.id, mostOfOneId);
}

Ref<ICannonBullet> SourceBullet::Spawn() {
    auto bullet = SourceMissile::Spawn();
    // Without a muzzle the base returns null as well, which says nothing about the pool, so only
    // the other case is reported.
    if (muzzle && !bullet)
        Console::Warning("No Bullet in pool");
    return bullet;
}
