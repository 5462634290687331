#include "foundation/effects/kinds/SimpleEffect.h"

Owned<IEffect> EffectSimpleSettings::CreateEffect() const {
    return Make<SimpleEffect>(*this);
}

SimpleEffect::SimpleEffect(const EffectSimpleSettings& given) : EffectOf(given) {
    if (!settings.usedOnceTime)
        TakeObject(settings.objectTemplate, settings.anchor);
}

bool SimpleEffect::HasObject() {
    if (!object && settings.usedOnceTime)
        TakeObject(settings.objectTemplate, nullptr);
    return static_cast<bool>(object);
}

void SimpleEffect::Show(bool detach) {
    if (detach)
        object->SetParent(nullptr);
    playing = true;
    object->SetActive(true);
}

void SimpleEffect::Execute(Vec3 pos, Quat rot) {
    if (HasObject()) {
        PlaceAt(pos, rot);
        Show(settings.detach);
    }
    StartLifeTimer(settings.lifeTime);
}

void SimpleEffect::Execute(const Ref<Node>& parent) {
    if (HasObject()) {
        if (settings.useTargetAttach)
            Attach(parent);
        PlaceAtParent();
        Show(settings.detach);
    }
    StartLifeTimer(settings.lifeTime);
}

void SimpleEffect::Execute() {
    if (!HasObject() || WaitsOut(settings.delay))
        return;
    const auto& anchor = settings.anchor;
    if (anchor && settings.useOnlyAnchorPosAndRot)
        PlaceAt(anchor->Position(), anchor->Rotation());
    else if (anchor && settings.objectTemplate)
        return Execute(anchor);
    Show(settings.detach && anchor && !settings.useOnlyAnchorPosAndRot);
    StartLifeTimer(settings.lifeTime);
}

void SimpleEffect::Attach(const Ref<Node>& parent) {
    AttachKeeping(parent, settings.keepLocalScale ? Keep::Local : Keep::World);
}

void SimpleEffect::Stop() {
    BaseEffect::Stop();
    if (object)
        object->SetActive(false);
}

void SimpleEffect::Release() {
    BeginRelease();
    AnnounceRelease();
    settings.usedOnceTime ? Destroy() : Stop();
}
