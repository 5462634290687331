#pragma once

#include "engine/core/Owned.h"

#include <vector>

class ComponentEntity;

/// A battle object as the list of components that it owns. Look-ups count base classes and interfaces.
/// It may be destroyed from inside one of its own components.
class Entity : public Tracked {
public:
    /// `health = entity.Add<Health>(data.healthData);`
    template <class T, class... A> Ref<T> Add(A&&... arguments) {
        return AddComponent(Make<T>(std::forward<A>(arguments)...));
    }
    template <class T> Ref<T> AddComponent(Owned<T> component) {
        const Ref<T> added = component;
        Attach(std::move(component));
        return added;
    }
    /// Ends the component without calling its `Destroy`; one that is not here is left alone.
    void RemoveComponent(const ComponentEntity& component);

    template <class T> Ref<T> FindComp() const {
        for (const auto& component : comps)
            if (auto found = component.template As<T>())
                return found;
        return {};
    }
    template <class T> std::vector<Ref<T>> FindCompAll() const {
        std::vector<Ref<T>> all;
        for (const auto& component : comps)
            if (auto found = component.template As<T>())
                all.push_back(std::move(found));
        return all;
    }
    template <class T> bool IsComp() const { return static_cast<bool>(FindComp<T>()); }

    /// Destroys the components in their order. The entity can be filled again.
    void Destroy();

private:
    void Attach(Owned<ComponentEntity> component);

    OwnedList<ComponentEntity> comps;
};
