#pragma once

#include "engine/effects/ParticleSystem.h"
#include "engine/time/Timer.h"

/// Borrows a system from `PoolParticleSystems` whenever it is enabled, and plays that in its own place. It
/// hands it back once it has played out, or a frame after it is disabled.
class ProxyParticleSystem : public Component {
public:
    Ref<ParticleSystem> particleTemplate;
    bool withChildren = false;

    void Fields(FieldVisitor& v) override;
    void Start() override;
    void OnEnable() override;
    void Update() override;
    void OnDisable() override;

private:
    void Fire();
    Ref<ParticleSystem> Borrow() const;
    void Release();

    bool fire = false;
    Ref<ParticleSystem> myInstanceSystem;
    std::string keyParticle;
    Timer disable;
};
