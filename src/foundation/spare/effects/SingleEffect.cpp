/*
 * Shows one object taken from a template, either free at a place or under a parent, and starts a
 * life timer on each Execute. Both overloads put the object in position before Show switches it on
 * and makes its particle systems emit.
 */
#include "foundation/spare/effects/SingleEffect.h"

#include "engine/effects/ParticleSystem.h"

Owned<IEffect> SingleEffectSettings::CreateEffect() const {
    return Make<SingleEffect>(*this);
}

SingleEffect::SingleEffect(const SingleEffectSettings& given) : EffectOf(given) {
    TakeObject(settings.objectTemplate, nullptr);
}

void SingleEffect::Execute(Vec3 pos, Quat rot) {
    if (object) {
        object->SetParent(nullptr);
        PlaceAt(pos, rot);
        Show();
    }
    // Started without an object too, so the timer does not depend on there being something to
    // show.
    StartLifeTimer(settings.lifeTime);
}

void SingleEffect::Execute(const Ref<Node>& parent) {
    if (object) {
        Attach(parent);
        PlaceAtParent();
        Show();
    }
    StartLifeTimer(settings.lifeTime);
}

void SingleEffect::Show() {
    object->SetActive(true);
    for (const auto& system : object->GetAllInChildren<ParticleSystem>(Among::All))
        system->Emit(system->ParticleCount());
}

void SingleEffect::Stop() {
    BaseEffect::Stop();
    if (object)
        object->SetActive(false);
}
