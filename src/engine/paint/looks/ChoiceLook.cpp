/*
 * Changes only the alpha of the box, to 1, 0.5 or 0, from the control's single state, and leaves
 * the pose neutral.
 */
#include "engine/paint/looks/ChoiceLook.h"

#include "engine/paint/Box.h"
#include "engine/ui/controls/Control.h"

REGISTER_COMPONENT(ChoiceLook);

Pose ChoiceLook::OwnPose() {
    const ControlState state = GetNode().Get<Control>()->State();
    const bool touched = state == ControlState::Hovered || state == ControlState::Pressed;
    GetNode().Get<Box>()->color.a = touched ? 1 : state == ControlState::Selected ? 0.5f : 0;
    return {};
}
