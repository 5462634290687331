#pragma once

#include "foundation/effects/BaseEffect.h"

class ParticleSystem;

struct EffectParticleSettings final : EffectRecord {
    Ref<Node> objectTemplate;
    Ref<Node> anchor; ///< Where the template's copy plays; without a template, the node that plays.
    bool dontUsedPooling = false;

    FIELDS_AFTER(EffectRecord, objectTemplate, anchor, dontUsedPooling)

    Owned<IEffect> CreateEffect() const override;
    bool DontUsedPooling() const override { return dontUsedPooling; }
};

/// Plays the particle systems in and below a node. Stopped, it lets the last particles finish.
class EffectParticle : public EffectOf<EffectParticleSettings> {
public:
    explicit EffectParticle(const EffectParticleSettings& settings);

    using BaseEffect::Execute;
    void Execute(Vec3 pos, Quat rot) override;
    void Execute(const Ref<Node>& parent) override;
    void Execute() override;
    void Stop() override;
    void Pause() override;
    void Resume() override;

private:
    void Show();
    void SetPlaying(bool on);
    void TellSystems(void (ParticleSystem::*order)(bool withChildren)) const;

    std::vector<Ref<ParticleSystem>> particleSystems;
};
