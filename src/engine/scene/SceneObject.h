#pragma once

#include "engine/core/Tracked.h"

/// What nodes and components share.
class SceneObject : public Tracked {
public:
    /// A running number, the same in every run; it also breaks ties.
    int Id() const { return id; }

    /// While the tree of this object is being cloned: its copy.
    SceneObject* Twin() const { return twin; }

protected:
    SceneObject();

private:
    friend class Cloner;

    int id;
    SceneObject* twin = nullptr;
};
