#pragma once

#include "engine/core/Tracked.h"

/// What nodes and components share.
class SceneObject : public Tracked {
public:
    /// A running number, the same in every run, drawn or not; it also breaks ties.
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

/// While one lives, new nodes and components are numbered apart, below 0. For what takes no part in the play
/// and may be made only because a picture is drawn.
class NumberedApart {
public:
    NumberedApart();
    NumberedApart(const NumberedApart&) = delete;
    NumberedApart& operator=(const NumberedApart&) = delete;
    ~NumberedApart();
};
