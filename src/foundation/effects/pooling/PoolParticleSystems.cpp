#include "foundation/effects/pooling/PoolParticleSystems.h"

#include "engine/scene/Node.h"

void PoolParticleSystems::Destroy() {
    const auto idle = std::exchange(The<PoolParticleSystems>(), {});
    for (const auto& [name, systems] : idle.pool)
        for (const auto& system : systems)
            if (system)
                system->GetNode().Destroy();
    if (idle.rootPool)
        idle.rootPool->Destroy();
}
