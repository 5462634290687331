#pragma once

#include "engine/input/PointerTargets.h"

/// A tap on a collider or a sign at its node or below it: a press that is released without having strayed,
/// and not over a button.
class WorldTap : public Component, public PressTarget {
public:
    /// In pixels.
    float dragThreshold = 10;
    Event<> onTap;

    void Fields(FieldVisitor& v) override;
    void OnPointerDown(const PointerEvent& event) override;
    void OnPointerHeld(const PointerEvent& event) override;
    void OnPointerUp(const PointerEvent& event) override;

private:
    bool isTap = false;
};
