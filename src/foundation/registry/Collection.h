#pragma once

#include "engine/core/Event.h"
#include "engine/core/Owned.h"
#include "foundation/registry/ObjectList.h"

/// Objects that others find by their type, each at most once. One that ends drops out without an event.
class Collection : private ObjectList {
public:
    /// A member that takes a step every frame.
    class IUpdate {
    public:
        virtual void Update() = 0;

    protected:
        ~IUpdate() = default;
    };

    Event<Tracked&> onRegistry;
    /// Also raised for an object that was not registered.
    Event<Tracked&> onUnregistry;

    void Registry(Tracked& object);
    /// For an object that has no other owner: it lives until it is unregistered.
    template <class T> Ref<T> Registry(Owned<T>&& object) {
        const Ref<T> kept = object;
        if (kept)
            Registry(*owned.emplace_back(std::move(object)));
        return kept;
    }
    void Unregistry(Tracked& object);

    using ObjectList::Contains;
    using ObjectList::Get;
    using ObjectList::Gets;

    /// Also drops the handlers of both events.
    void Clear();
    /// Members that are registered on the way take their step too.
    void Update();

private:
    OwnedList<Tracked> owned;
};
