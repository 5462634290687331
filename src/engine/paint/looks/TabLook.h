#pragma once

#include "engine/paint/Label.h"
#include "engine/paint/looks/Follower.h"
#include "engine/paint/looks/Look.h"

/// Makes the toggle on its node a tab of the bottom bar: the chosen one grows wider and rises on a block, and
/// one that is locked shakes its head.
class TabLook : public Look {
public:
    /// Children of its node.
    Ref<Node> block, icon, divider;
    Ref<Label> label;

    void Fields(FieldVisitor& v) override;
    void Awake() override;
    /// The width is a matter of layout, and so does not wait for a picture.
    void LateUpdate() override;
    Pose OwnPose() override { return {.shift = {refusal.HeadShake(), 0}}; }
    Pose PoseOf(const Node& child) override;

private:
    Follower rise;
    Moment refusal;
    float height = 0;
};
