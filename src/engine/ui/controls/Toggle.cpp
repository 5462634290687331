/*
 * Switches between on and off and keeps a shared group to one choice. Set stores the new state,
 * and Apply switches the attached nodes and turns off the group's former toggle, all before the
 * own event is raised. Whether events are raised is passed on to that toggle too.
 */
#include "engine/ui/controls/Toggle.h"

COMPONENT_AFTER(Toggle, Control, isOn, group, whenOn, whenOff)

void Toggle::OnEnable() {
    // One that wakes late does not undo a choice that was made meanwhile.
    if (const auto shared = Group(); shared && shared->Chosen() && shared->Chosen() != this)
        isOn = false;
    Apply(false);
}

Ref<ToggleGroup> Toggle::Group() const {
    const auto parent = GetNode().Parent();
    return group || !parent ? group : parent->Get<ToggleGroup>();
}

void Toggle::Act() {
    if (HasEffect())
        SetOn(!isOn);
}

bool Toggle::HasEffect() const {
    const auto shared = Group();
    return !isOn || !shared || shared->allowSwitchOff;
}

void Toggle::Set(bool on, bool tell) {
    if (std::exchange(isOn, on) == on)
        return;
    Apply(tell);
    // A handler of the other toggle may have switched this one back meanwhile; then its event
    // would be out of date.
    if (tell && isOn == on)
        onValueChanged.Raise(on);
}

void Toggle::Apply(bool tell) {
    if (whenOn)
        whenOn->SetActive(isOn);
    if (whenOff)
        whenOff->SetActive(!isOn);
    if (const auto shared = Group(); shared && isOn)
        if (const auto before = shared->Choose(*this))
            before->Set(false, tell);
}

ControlState Toggle::State() const {
    const auto state = Control::State();
    return isOn && (state == ControlState::Normal || state == ControlState::Hovered) ? ControlState::Selected
                                                                                     : state;
}
