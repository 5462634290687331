/*
 * Keeps the pointer state of a control and decides whether a click acts, is refused or is ignored.
 * Components that give it a look or a sound read State and listen to its events.
 */
#include "engine/ui/controls/Control.h"

#include "engine/ui/TextHolder.h"
#include "engine/ui/UiGroup.h"

#include <algorithm>

void Control::Fields(FieldVisitor& v) {
    v("interactable", interactable);
}

bool Control::IsInteractable() const {
    for (Ref<Node> node = GetNode(); node; node = node->Parent())
        if (const auto group = node->Get<UiGroup>(); group && group->Enabled() && !group->interactable)
            return false;
    return interactable;
}

ControlState Control::State() const {
    if (!IsInteractable())
        return ControlState::Disabled;
    // A press counts only while the pointer is over the control, so sliding off shows it as
    // normal.
    if (IsPressed())
        return ControlState::Pressed;
    return hovered ? ControlState::Hovered : ControlState::Normal;
}

bool Control::Shows(std::string_view caption) const {
    return std::ranges::any_of(GetNode().GetAllInChildren<TextHolder>(), [&](const Ref<TextHolder>& text) {
        // A text inside a nested control belongs to that one and not to this.
        return text->ShownText() == caption &&
               text.As<Component>()->GetNode().GetInParents<Control>() == this;
    });
}

void Control::OnPointerHeld(const PointerEvent& event) {
    if (event.dragged)
        pressed = false;
}

void Control::Click() {
    if (!CanBeUsed()) {
        if (HasEffect())
            onRefused.Raise();
        return;
    }
    onUsed.Raise();
    // A listener of `onUsed` may have ended this control, and then it must not act.
    if (!Ended())
        Act();
}
