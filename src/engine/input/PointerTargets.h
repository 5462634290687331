#pragma once

#include "engine/scene/Node.h"

// A component hears the pointer by deriving from these. An event goes to the node under the pointer or, if
// nothing there takes its kind, to the nearest above. In the interface the rectangle of such a node is enough
// to be hit; in the world it needs a collider.

/// What lies under the pointer.
struct PointerHit {
    Ref<Node> node;
    bool inWorld = false;
    Vec3 point{0}; ///< On the collider; in the interface, the pixel.
};

/// Positions are pixels, y down.
struct PointerEvent {
    Vec2 position{0};
    Vec2 delta{0};
    Vec2 pressPosition{0};
    PointerHit hit;
    /// The node that has taken the press as a drag, if one has.
    Ref<Node> dragged;
    float wheel = 0;
};

/// The node that was pressed hears the rest, wherever the pointer goes.
class PressTarget {
public:
    virtual ~PressTarget() = default;
    virtual void OnPointerDown(const PointerEvent&) {}
    /// In every frame between, moved or not.
    virtual void OnPointerHeld(const PointerEvent&) {}
    virtual void OnPointerUp(const PointerEvent&) {}
    /// After a release over the same node, unless the press became a drag.
    virtual void OnClick(const PointerEvent&) {}
};

class DragTarget {
public:
    virtual ~DragTarget() = default;
    /// One that declines leaves the drag to those above it.
    virtual bool TakesDrag(const PointerEvent&) const { return true; }
    virtual void OnBeginDrag(const PointerEvent&) {}
    /// In every frame in which the pointer moved.
    virtual void OnDrag(const PointerEvent&) {}
    /// Also when the node was switched off on the way.
    virtual void OnEndDrag(const PointerEvent&) {}
};

class DropTarget {
public:
    virtual ~DropTarget() = default;
    /// A drag ended over this node; the dragged one hears of the end afterwards.
    virtual void OnDrop(const PointerEvent&) = 0;
};

/// Heard by the node under the pointer and by all above it.
class HoverTarget {
public:
    virtual ~HoverTarget() = default;
    virtual void OnPointerEnter(const PointerEvent&) {}
    virtual void OnPointerExit(const PointerEvent&) {}
};

class WheelTarget {
public:
    virtual ~WheelTarget() = default;
    virtual void OnWheel(const PointerEvent&) = 0;
};

/// The live components of the node that are a `Target`.
template <class Target> std::vector<Ref<Target>> TargetsOn(const Node& node) {
    std::vector<Ref<Target>> targets;
    for (auto* component : node.Components())
        if (auto* target = As<Target>(component); target && component->IsLive())
            targets.emplace_back(target, component);
    return targets;
}

/// The node itself or the nearest above that has any.
template <class Target> Ref<Node> NearestWith(Ref<Node> node) {
    while (node && TargetsOn<Target>(*node).empty())
        node = node->Parent();
    return node;
}
