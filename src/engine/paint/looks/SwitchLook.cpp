/*
 * OwnPose moves the slide on and stores the position; PoseOf reads it for the children, so OwnPose
 * has to run first or they lag behind.
 */
#include "engine/paint/looks/SwitchLook.h"

#include "engine/ui/controls/Toggle.h"

COMPONENT(SwitchLook, knob, on, off)

Pose SwitchLook::OwnPose() {
    const auto toggle = GetNode().Get<Toggle>();
    position = slide.Follow(toggle->IsOn(), 0.18f, {Ease::BackOut, 1});
    return {.scale = toggle->State() == ControlState::Pressed ? 0.97f : 1,
            .alpha = toggle->IsInteractable() ? 1 : 0.5f};
}

Pose SwitchLook::PoseOf(const Node& child) {
    if (&child == knob.Get()) {
        const Vec2 track = GetRect().Size();
        return {.shift = {position * (track.x - track.y), 0}};
    }
    // BackOut overshoots: the knob may pass its end, but an alpha may not.
    const float shown = Math::Clamp01(position);
    return {.alpha = &child == on.Get() ? shown : &child == off.Get() ? 1 - shown : 1};
}
