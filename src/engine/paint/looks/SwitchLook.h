#pragma once

#include "engine/paint/looks/Follower.h"
#include "engine/paint/looks/Look.h"

/// Slides the knob of the toggle on its node from the left to the right, and fades between what shows off and
/// on.
class SwitchLook : public Look {
public:
    /// Children of its node; the knob rests at the left.
    Ref<Node> knob, on, off;

    void Fields(FieldVisitor& v) override;
    Pose OwnPose() override;
    Pose PoseOf(const Node& child) override;

private:
    Follower slide;
    float position = 0;
};
