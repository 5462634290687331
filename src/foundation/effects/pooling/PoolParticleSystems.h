#pragma once

#include "engine/effects/ParticleSystem.h"

#include <map>

/// Idle particle systems by the name of their template: `The<PoolParticleSystems>()`.
struct PoolParticleSystems {
    std::map<std::string, std::vector<Ref<ParticleSystem>>> pool;
    Ref<Node> rootPool; ///< Where they wait; whoever needs it first makes it.

    static void Destroy();
};
