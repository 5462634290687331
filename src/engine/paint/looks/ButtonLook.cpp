/*
 * Turns the control's state into changes of the box and into poses, once in each picture. OwnPose
 * has to run before PoseOf, because it works out the depth by which the children are then lowered.
 */
#include "engine/paint/looks/ButtonLook.h"

#include "engine/data/ColorNames.h"

COMPONENT(ButtonLook, disabledStyle, ringWhenSelected, shownAs)

namespace {

constexpr float secondsDown = 0.06f, secondsBack = 0.14f;
constexpr float pressedShrink = 0.03f, hoveredGrowth = 0.02f;
constexpr float contentDrop = 6;

} // namespace

void ButtonLook::Awake() {
    if ((control = GetNode().Get<Control>()))
        control->onRefused.Add(*this, [this] { refusal.Happen(); });
}

Pose ButtonLook::OwnPose() {
    const ControlState state = shownAs.value_or(control ? control->State() : ControlState::Normal);
    const bool down = state == ControlState::Pressed, disabled = state == ControlState::Disabled;
    // Gives quickly and comes back more slowly, with an easing that overshoots, so the depth may
    // briefly pass 0.
    depth = down ? press.Follow(1, secondsDown) : press.Follow(0, secondsBack, {Ease::BackOut, 4});
    if (const auto box = GetNode().Get<Box>()) {
        box->pressed = depth;
        box->ringed = ringWhenSelected && state == ControlState::Selected;
        // Only a style equal to disabledStyle is cleared, so that another override on the box
        // survives.
        if (disabled)
            box->overrideStyle = disabledStyle;
        else if (box->overrideStyle == disabledStyle)
            box->overrideStyle.clear();
    }
    // Fully pressed, the scale is 0.97; fully hovered, it is 1.02.
    return {.shift = {refusal.HeadShake(), 0},
            .scale = 1 - depth * pressedShrink +
                     hover.Follow(state == ControlState::Hovered, secondsBack) * hoveredGrowth,
            .textTint = disabled ? Color(Colors::disabledTint) : Color()};
}

Pose ButtonLook::PoseOf(const Node&) {
    return {.shift = {0, depth * contentDrop}};
}
