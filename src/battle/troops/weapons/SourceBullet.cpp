#include "battle/troops/weapons/SourceBullet.h"

#include "platform/Console.h"

SourceBullet::SourceBullet(int idSource, Ref<Node> sourceModel, SourceBulletData given)
    : idSource(idSource), muzzle(std::move(sourceModel)), data(std::move(given)) {
    if (data.pooling)
        pool.emplace(data.id, [model = data.model] { return Make<Bullet>(model); }, mostOfOneId);
}

SourceBullet::~SourceBullet() {
    for (const auto& bullet : unfired)
        if (bullet)
            bullet->PutAway();
}

Ref<ICannonBullet> SourceBullet::Spawn() {
    if (!muzzle)
        return {};
    const auto bullet = pool ? pool->Take() : Create();
    if (!bullet) {
        Console::Warning("No Bullet in pool");
        return {};
    }
    bullet->Setup(data.bulletData, muzzle);
    unfired.push_back(bullet);
    return bullet;
}

Ref<Bullet> SourceBullet::Create() {
    const Ref<Bullet> bullet = unpooled.emplace_back(Make<Bullet>(data.model));
    bullet->onRelease.Add(*this, [this, made = bullet.Get()] {
        std::erase_if(unpooled, [&](const auto& owned) { return owned.get() == made; });
    });
    return bullet;
}

void SourceBullet::Force(const Ref<ICannonBullet>& bullet, Vec3 targetPos) {
    if (!bullet || !muzzle)
        return;
    std::erase(unfired, bullet);
    const Vec3 from = muzzle->Position();
    bullet->StartForce(idSource, from, from + muzzle->Forward(), data.startForce, targetPos, damagePerk);
}

void SourceBullet::AddPerk(const PerkData& perkData) {
    if (auto perk = DamagePerk::From(perkData))
        damagePerk = perk;
}
