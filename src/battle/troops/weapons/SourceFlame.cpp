/*
 * Takes one flame at the first successful Spawn, from a pool or its own, hands out that same one
 * afterwards, and releases it on destruction.
 */
#include "battle/troops/weapons/SourceFlame.h"

SourceFlame::SourceFlame(int idSource, Ref<Node> sourceModel, SourceFlameData given)
    : SourceOnMuzzle(idSource, std::move(sourceModel), 0), data(std::move(given)) {
    // The creator captures the model and not this source, because the pool lives on while other
    // sources use it.
    if (data.pooling)
        pool.emplace(data.model->name, [model = data.model] { return Make<Flame>(model); }, mostOfOneModel);
    else
        unpooled = Make<Flame>(data.model);
}

SourceFlame::~SourceFlame() {
    if (flame)
        flame->PutAway();
}

Ref<ICannonBullet> SourceFlame::Spawn() {
    // Setup runs only when the flame is first taken, as doing it again would hide a burning jet.
    if (!flame && muzzle && (flame = pool ? pool->Take() : Ref<Flame>(unpooled)))
        flame->Setup(data.flameData, muzzle);
    return flame;
}
