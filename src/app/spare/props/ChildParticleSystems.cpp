/*
 * Collects the particle systems below its node once, then replays those that still exist on each
 * enabling.
 */
#include "app/spare/props/ChildParticleSystems.h"

#include "engine/scene/Node.h"

REGISTER_COMPONENT(ChildParticleSystems);

void ChildParticleSystems::Start() {
    particlesSystem = GetNode().GetAllInChildren<ParticleSystem>();
}

void ChildParticleSystems::OnEnable() {
    // Until `Start` has run the list is empty, and this plays nothing.
    for (const auto& system : particlesSystem)
        if (system)
            system->Play();
}
