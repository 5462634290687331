/*
 * Carries an effect's node from `TakeObject` to its release or destruction. The kinds built on it
 * call the helpers to place the node, wait out a delay, attach to a parent and limit the life
 * time. A release comes from a direct call, from the life timer or from the end of the watched
 * parent.
 */
#include "foundation/effects/BaseEffect.h"

#include "engine/scene/Templates.h"
#include "foundation/basics/NotImplemented.h"

// The delay timer ends here too, so a kind that uses `WaitsOut` has to override this.
void BaseEffect::Execute() {
    throw NotImplemented("Execute without a place or a parent");
}

void BaseEffect::Stop() {
    executeTimer.Cancel();
    releaseTimer.Cancel();
    playing = false;
}

void BaseEffect::Release() {
    BeginRelease();
    Stop();
    // Comes last, so that listeners find the timers cancelled and the effect no longer playing.
    AnnounceRelease();
}

void BaseEffect::BeginRelease() {
    Unwatch();
    delayCompleted = false;
}

void BaseEffect::AnnounceRelease() {
    onReleased.Raise(*this);
    onRelease.Raise();
}

void BaseEffect::Destroy() {
    destroyed = true;
    Unwatch();
    Stop();
    if (object)
        object->Destroy();
}

void BaseEffect::TakeObject(const Ref<Node>& objectTemplate, const Ref<Node>& anchor) {
    if (objectTemplate)
        ownCopy = Instantiate(objectTemplate);
    object = objectTemplate ? Ref<Node>(ownCopy) : anchor;
    if (object)
        object->SetActive(false);
}

void BaseEffect::PlaceAt(Vec3 pos, Quat rot) const {
    object->SetPosition(pos);
    object->SetRotation(rot);
}

void BaseEffect::PlaceAtParent() const {
    object->SetLocalPosition(Math::zero);
    object->SetLocalRotation(Math::noTurn);
}

void BaseEffect::AttachKeeping(const Ref<Node>& parent, Keep keep) {
    if (!object)
        return;
    object->SetParent(parent, keep);
    // Ends the watch on the former parent first, so that its destruction no longer releases this
    // effect, and attaching twice to one parent leaves a single handler.
    Unwatch();
    parentDestroyNotificator = parent ? parent->GetOrAdd<DestroyNotificator>() : nullptr;
    if (parentDestroyNotificator)
        parentDestroyNotificator->onDestroy.Add(*this, [this] { Release(); });
}

void BaseEffect::Unwatch() {
    if (parentDestroyNotificator)
        parentDestroyNotificator->onDestroy.RemoveAllOf(*this);
}

bool BaseEffect::WaitsOut(float delay) {
    // With a delay of 2, the first call sets the flag and starts the timer. When the `Execute`
    // that follows asks again, the flag is found set and the effect goes ahead. `BeginRelease`
    // clears it for the next use.
    if (delay <= 0 || std::exchange(delayCompleted, true))
        return false;
    executeTimer = Timer::In(*this, delay, [this] { Execute(); });
    return true;
}

void BaseEffect::StartLifeTimer(float lifeTime) {
    if (lifeTime > 0)
        releaseTimer = Timer::In(*this, lifeTime, [this] { Release(); });
}
