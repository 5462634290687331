/*
 * Keeps the list, searched by kind, and the grid, searched by place, in step, so both hold the
 * same registrations.
 */
#include "foundation/registry/ObjectCollect.h"

void ObjectCollect::Registry(Tracked& object) {
    auto& self = The<ObjectCollect>();
    self.collection.Add(object);
    self.places.Add(object);
    self.onRegistry.Raise(object);
}

void ObjectCollect::Unregistry(Tracked& object) {
    auto& self = The<ObjectCollect>();
    // The grid is touched only when the list did hold the object.
    if (self.collection.Remove(object))
        self.places.Remove(object);
    self.onUnregistry.Raise(object);
    // Ends an owned object only after the handlers have seen it.
    std::erase_if(self.owned, [&](const auto& kept) { return kept.get() == &object; });
}

void ObjectCollect::Clear() {
    auto& self = The<ObjectCollect>();
    self.collection.Clear();
    self.places.Clear();
    self.owned.clear();
    self.onRegistry.Clear();
    self.onUnregistry.Clear();
}
