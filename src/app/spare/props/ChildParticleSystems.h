#pragma once

#include "engine/effects/ParticleSystem.h"

/// Plays the particle systems that its node had at the start, whenever it is enabled again.
class ChildParticleSystems : public Component {
public:
    void Start() override;
    void OnEnable() override;

private:
    std::vector<Ref<ParticleSystem>> particlesSystem;
};
