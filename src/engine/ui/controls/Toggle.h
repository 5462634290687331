#pragma once

#include "engine/ui/controls/Control.h"
#include "engine/ui/controls/ToggleGroup.h"

/// On or off. In a group, the one that goes off says so before the one that goes on.
class Toggle : public Control {
public:
    /// Without one, that of the parent node counts.
    Ref<ToggleGroup> group;
    /// Switched on and off with it, and the other way round.
    Ref<Node> whenOn, whenOff;

    /// Only for a real change, by the player or by code.
    Event<bool> onValueChanged;

    void Fields(FieldVisitor& v) override;
    void OnEnable() override;

    bool IsOn() const { return isOn; }
    void SetOn(bool on) { Set(on, true); }
    void SetOnSilently(bool on) { Set(on, false); }
    ControlState State() const override;

private:
    void Act() override;
    bool HasEffect() const override;
    void Set(bool on, bool tell);
    void Apply(bool tell);
    Ref<ToggleGroup> Group() const;

    bool isOn = false;
};
