#pragma once

#include "engine/core/Color.h"
#include "engine/ui/UiComponent.h"

/// How a node and all below it are shown beside where they are. Layout, the pointer and tweens know nothing
/// of it.
struct Pose {
    Vec2 shift{0};
    float scale = 1; ///< About the middle of its rectangle.
    float alpha = 1;
    Color textTint;
};

/// Shows the state of a control. It is asked only while a picture is drawn, so it costs a run without one
/// nothing; it may change how graphics look, but neither layout nor anything that a rule reads.
class Look : public UiComponent {
public:
    /// Asked first in each picture.
    virtual Pose OwnPose() { return {}; }
    virtual Pose PoseOf(const Node& /*child*/) { return {}; }
};
