#pragma once

#include "engine/input/PointerTargets.h"

/// A tap on the collider of its node, or on one below it: a press that is released without having strayed,
/// and not over a button.
class WorldTap : public Component, public PressTarget {
public:
    /// In pixels.
    float dragThreshold = 10;
    Event<> onTap;

    void Fields(FieldVisitor& v) override;
    void OnPointerDown(const PointerEvent&) override { dragged = false; }
    void OnPointerHeld(const PointerEvent& event) override;
    void OnPointerUp(const PointerEvent& event) override;

private:
    bool dragged = false;
};
