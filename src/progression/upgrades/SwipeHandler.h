#pragma once

#include "engine/input/PointerTargets.h"

/// Tells of drags on its node and on all below it. Positions are pixels.
class SwipeHandler : public Component, public DragTarget {
public:
    /// Where the finger came down for the last drag.
    Vec2 pos{0};
    Event<> onBeginDrag;
    Event<Vec2> onDraging, onEndDrag;

    bool IsDrag() const { return dragging; }

    void OnBeginDrag(const PointerEvent& event) override;
    void OnDrag(const PointerEvent& event) override { onDraging.Raise(event.position); }
    void OnEndDrag(const PointerEvent& event) override;

private:
    bool dragging = false;
};
