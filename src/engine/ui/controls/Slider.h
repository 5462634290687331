#pragma once

#include "engine/ui/controls/Control.h"

/// A value from 0 at the left end of its rectangle to 1 at the right.
class Slider : public Control, public DragTarget {
public:
    /// Fill and handle hang on the left of their parent: one gets its share of that width, the other moves
    /// along it.
    Ref<RectTransform> fill, handle;

    /// Only for a real change, by the player or by code.
    Event<float> onValueChanged;

    void Fields(FieldVisitor& v) override;
    void LateUpdate() override { Show(); }

    float Value() const { return value; }
    void SetValue(float next);
    void SetValueSilently(float next);

    void OnPointerDown(const PointerEvent& event) override;
    bool TakesDrag(const PointerEvent&) const override { return CanBeUsed(); }
    void OnDrag(const PointerEvent& event) override { Follow(event); }

private:
    void Follow(const PointerEvent& event);
    void Show();

    float value = 0;
};
