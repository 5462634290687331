#pragma once

#include "engine/core/Event.h"
#include "engine/core/Globals.h"
#include "engine/core/Owned.h"
#include "foundation/registry/ObjectList.h"
#include "foundation/registry/PlaceGrid.h"

/// The objects of a battle, found by kind and by place, always in the order of their registration. The kind
/// is a class or an interface: name the narrowest, for only those objects are looked at. One that ends drops
/// out without an event. The events are those of `The<ObjectCollect>()`.
///
///     ObjectCollect::GetIn<IParts>(viewBox, [&](IParts& other) { return IsEnemy(other); });
class ObjectCollect {
    using Anything = ObjectList::Anything;

public:
    Event<Tracked&> onRegistry;
    /// Also raised for an object that was not registered.
    Event<Tracked&> onUnregistry;

    /// An object may be registered twice, and then counts twice.
    static void Registry(Tracked& object);
    /// For an object that has no other owner, such as a shared pool: it lives until it is unregistered.
    template <class T> static Ref<T> Registry(Owned<T>&& object) {
        const Ref<T> kept = object;
        Registry(*The<ObjectCollect>().owned.emplace_back(std::move(object)));
        return kept;
    }
    static void Unregistry(Tracked& object);
    /// Also drops the handlers of both events.
    static void Clear();

    template <class T = Tracked, class Filter = Anything> static Ref<T> Get(Filter&& filter = {}) {
        return The<ObjectCollect>().collection.Get<T>(filter);
    }
    template <class T = Tracked, class Filter = Anything>
    static std::vector<Ref<T>> Gets(Filter&& filter = {}) {
        return The<ObjectCollect>().collection.Gets<T>(filter);
    }

    /// The same among those whose `ITransform` stands in the box.
    template <class T = Tracked, class Filter = Anything>
    static Ref<T> GetIn(const Bounds& box, Filter&& filter = {}) {
        for (const auto& object : The<ObjectCollect>().places.Within(box))
            if (auto found = object.template As<T>(); found && filter(*found))
                return found;
        return {};
    }

private:
    ObjectList collection;
    PlaceGrid places;
    OwnedList<Tracked> owned;
};
