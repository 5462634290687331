#pragma once

#include "engine/scene/Component.h"

/// Calls `Start`, `Update` and `LateUpdate` of the live components that have them, in the order they were
/// enabled.
class Updates : public Tracked {
public:
    Updates();

    void Join(Component& component);
    void Leave(Component& component);

private:
    /// Each member knows its slot; one that leaves makes a gap, which is closed before the next pass.
    struct Roster {
        int Component::* slot;
        std::vector<Component*> members;
        bool hasGaps = false;

        void Add(Component& component);
        void Remove(Component& component);
        template <void (Component::*callback)()> void CallAll();
        template <void (Component::*callback)()> void CallFrom(size_t first);
    };

    void StartNewcomers();

    std::vector<Ref<Component>> newcomers;
    Roster updating{&Component::updateSlot};
    Roster late{&Component::lateSlot};
};
