/*
 * Turns the pointer's place along a track into a value from 0 to 1, and the value into the fill's
 * width and the handle's position.
 */
#include "engine/ui/controls/Slider.h"

COMPONENT_AFTER(Slider, Control, value, fill, handle)

void Slider::SetValue(float next) {
    const float before = value;
    SetValueSilently(next);
    if (value != before)
        onValueChanged.Raise(value);
}

void Slider::SetValueSilently(float next) {
    value = Math::Clamp01(next);
    Show();
}

void Slider::OnPointerDown(const PointerEvent& event) {
    Control::OnPointerDown(event);
    Follow(event);
}

void Slider::Follow(const PointerEvent& event) {
    if (!CanBeUsed())
        return;
    // The handle moves along its parent, so that parent is the track; measuring the slider itself
    // would put the handle beside the finger where the two differ in width.
    auto& track = handle && handle->Parent() ? *handle->Parent() : GetRect();
    SetValue(Math::InverseLerp(track.Area().min.x, track.Area().max.x, track.ToLocal(event.position).x));
}

void Slider::Show() {
    const auto along = [this](const RectTransform& part) {
        return part.Parent() ? part.Parent()->Size().x * value : 0;
    };
    if (fill)
        fill->SetWidth(along(*fill));
    if (handle)
        handle->SetAnchoredPosition({along(*handle), handle->AnchoredPosition().y});
}
