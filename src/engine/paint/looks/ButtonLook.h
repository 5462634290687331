#pragma once

#include "engine/paint/Box.h"
#include "engine/paint/looks/Follower.h"
#include "engine/paint/looks/Look.h"
#include "engine/ui/controls/Control.h"

/// Makes the control on its node behave like a toy block: it gives under the finger, turns grey when it
/// cannot be used, shakes its head when it is tried all the same, and wears a ring when it is chosen.
class ButtonLook : public Look {
public:
    /// For the box on its node; if empty, that keeps its colour.
    NameIn<BoxStyles> disabledStyle = "grey";
    bool ringWhenSelected = true;
    /// Shows this state, whichever the control is in.
    std::optional<ControlState> shownAs;

    void Fields(FieldVisitor& v) override;
    void Awake() override;
    Pose OwnPose() override;
    Pose PoseOf(const Node& child) override;

private:
    Ref<Control> control;
    Follower press, hover;
    Moment refusal;
    float depth = 0;
};
