#pragma once

#include "engine/input/PointerTargets.h"

/// Swallows the presses and drags on its collider, so that they reach nothing behind or above it.
class ClickBlocker : public Component, public PressTarget, public DragTarget {
public:
    void OnPointerUp(const PointerEvent&) override;
};
