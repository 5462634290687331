/*
 * Keeps registered objects, announces their coming and going, and steps those that can be updated.
 */
#include "foundation/registry/Collection.h"

void Collection::Registry(Tracked& object) {
    if (Contains(object))
        return;
    Add(object);
    onRegistry.Raise(object);
}

void Collection::Unregistry(Tracked& object) {
    Remove(object);
    onUnregistry.Raise(object);
    // Comes last, so that an owned object is still alive while the handlers get it.
    std::erase_if(owned, [&](const auto& kept) { return kept.get() == &object; });
}

void Collection::Clear() {
    ObjectList::Clear();
    owned.clear();
    onRegistry.Clear();
    onUnregistry.Clear();
}

void Collection::Update() {
    // The filter refuses every member, which turns the search into a walk over all of them.
    Get<IUpdate>([](IUpdate& member) {
        Guarded(Watch(dynamic_cast<Tracked*>(&member)), [&] { member.Update(); });
        return false;
    });
}
