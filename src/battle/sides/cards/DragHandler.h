#pragma once

#include "engine/core/Event.h"
#include "engine/input/PointerTargets.h"

/// Lets its node follow a drag, and puts it back at the end.
class DragHandler : public Component, public DragTarget {
public:
    Event<> onBeginDrag;
    /// With the pixel of the pointer.
    Event<Vec3> OnPosDrag;
    /// With the place to which the node has returned, not the one at which it was let go.
    Event<Vec3> OnPosDrop;
    /// In place of the drop, where the system has ended the drag.
    Event<> onCalledOff;

    bool IsDrag() const { return isDrag; }

    void OnBeginDrag(const PointerEvent&) override;
    void OnDrag(const PointerEvent& event) override;
    void OnEndDrag(const PointerEvent&) override;

private:
    /// Where the drag began: as an offset, because its card may slide meanwhile.
    Vec3 pos{0};
    bool isDrag = false;
};
