/*
 * Makes one effect out of many parts and passes its orders on to them. The constructor makes the
 * parts from the five record lists, in the order shown, and orders reach them through `TellParts`.
 * The `Execute` forms go through `ExecuteParts`, which starts the life timer after the parts have
 * run. The settings may disappear while the effect lives, so they are checked before the timer is
 * started and before a release.
 */
#include "foundation/effects/CompoundEffect.h"

#include "foundation/effects/EffectCompoundSettings.h"

namespace {

bool Attaches(const IEffect& part) {
    return part.Settings()->UseTargetAttach();
}

} // namespace

CompoundEffect::CompoundEffect(const EffectCompoundSettings& given, OwnNode root)
    : settings(given), ownRoot(std::move(root)) {
    object = given.GetNode();
    const auto build = [this](const auto& records) {
        for (const auto& record : records)
            effects.push_back(record.CreateEffect());
    };
    build(given.simpleData);
    build(given.particleData);
    build(given.audioData);
    build(given.animsData);
    build(given.animatorData);
}

const IEffectSettings* CompoundEffect::Settings() const {
    return settings.Get();
}

bool CompoundEffect::IsPlaying() const {
    return std::ranges::any_of(effects, [](const auto& part) { return part->IsPlaying(); });
}

// By index: what a part switches on may destroy the whole.
void CompoundEffect::TellParts(const std::function<void(IEffect&)>& order) {
    // The size is read afresh each turn, so a `Destroy` in the midst of it, which clears the list,
    // ends the loop.
    for (size_t i = 0; i < effects.size(); ++i)
        order(*effects[i]);
}

void CompoundEffect::ExecuteParts(const std::function<void(IEffect&)>& execute) {
    TellParts(execute);
    if (settings)
        StartLifeTimer(settings->lifeTime);
}

void CompoundEffect::AttachBesideRoot(IEffect& part) const {
    // The part goes under the root's parent, not under the root; where the root has no parent it
    // is not attached.
    if (Attaches(part) && object && object->Parent())
        part.Attach(object->Parent());
}

void CompoundEffect::Execute(Vec3 pos, Quat rot) {
    ExecuteParts([&](IEffect& part) {
        AttachBesideRoot(part);
        part.Execute(pos, rot);
    });
}

void CompoundEffect::Execute(const Ref<Node>& parent) {
    ExecuteParts([&](IEffect& part) {
        if (Attaches(part))
            part.Attach(parent);
        part.Execute(parent);
    });
}

void CompoundEffect::Execute(const std::string& filtreNameEffect) {
    ExecuteParts([&](IEffect& part) {
        if (part.Name() != filtreNameEffect)
            return;
        AttachBesideRoot(part);
        part.Execute();
    });
}

void CompoundEffect::Execute() {
    ExecuteParts([&](IEffect& part) {
        AttachBesideRoot(part);
        part.Execute();
    });
}

void CompoundEffect::Stop() {
    TellParts(&IEffect::Stop);
    BaseEffect::Stop();
}

void CompoundEffect::Release() {
    if (!settings)
        return;
    // Read before the base release, whose listeners may destroy the node that holds the settings.
    const bool once = settings->usedOnceTime;
    BaseEffect::Release();
    if (once)
        Destroy();
}

void CompoundEffect::Destroy() {
    Unwatch();
    if (parentDestroyNotificator)
        parentDestroyNotificator->Destroy();
    // The parts get the order while the list still owns them; it is cleared last.
    TellParts(&IEffect::Destroy);
    BaseEffect::Destroy();
    effects.clear();
}
