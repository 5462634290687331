#include "foundation/effects/kinds/EffectParticle.h"

#include "engine/effects/ParticleSystem.h"

Owned<IEffect> EffectParticleSettings::CreateEffect() const {
    return Make<EffectParticle>(*this);
}

EffectParticle::EffectParticle(const EffectParticleSettings& given) : EffectOf(given) {
    TakeObject(settings.objectTemplate, settings.anchor);
    if (object)
        particleSystems = object->GetAllInChildren<ParticleSystem>(Among::All);
}

void EffectParticle::Execute(Vec3 pos, Quat rot) {
    if (object)
        PlaceAt(pos, rot);
    Show();
}

void EffectParticle::Execute(const Ref<Node>& parent) {
    if (object) {
        Attach(parent);
        PlaceAtParent();
    }
    Show();
}

void EffectParticle::Execute() {
    if (!object || WaitsOut(settings.delay))
        return;
    if (settings.anchor && settings.anchor != object)
        Execute(settings.anchor);
    else
        Show();
}

void EffectParticle::Show() {
    if (object) {
        object->SetActive(true);
        TellSystems(&ParticleSystem::Play);
        SetPlaying(true);
    }
    StartLifeTimer(settings.lifeTime);
}

// The node stays on, so without this a fire that was put out would flare up whenever its house is switched
// on.
void EffectParticle::SetPlaying(bool on) {
    playing = on;
    for (const auto& system : particleSystems)
        if (system)
            system->autoplay = on && system->loop;
}

// The children are in the list themselves.
void EffectParticle::TellSystems(void (ParticleSystem::*order)(bool)) const {
    for (const auto& system : particleSystems)
        if (system)
            ((*system).*order)(false);
}

void EffectParticle::Stop() {
    TellSystems(&ParticleSystem::Stop);
    SetPlaying(false);
    BaseEffect::Stop();
}

void EffectParticle::Pause() {
    TellSystems(&ParticleSystem::Pause);
}

void EffectParticle::Resume() {
    TellSystems(&ParticleSystem::Play);
}
