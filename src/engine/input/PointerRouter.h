#pragma once

#include "engine/input/TappedSpot.h"

/// Turns the pointer into events for nodes: the interface first, then the nearest collider.
class PointerRouter {
public:
    /// Every press, wherever it falls, before its target hears of it.
    Event<const PointerEvent&> onAnyDown;

    /// Once a frame, by `Input`.
    void Route();
    /// The system ends the present press, as when another window comes up: no click and no drop follows.
    void CallOff();
    /// Whether that has happened to the press which ends now. Whoever acts on the mere release asks for it.
    bool IsCalledOff() const { return press && press->calledOff; }

    // These two tell how things stood when the frame began.
    bool IsOverInterface() const { return event.hit.node && !event.hit.inWorld; }
    bool IsDragging() const { return press && press->isDrag; }

    /// All of the interface at the pointer, from front to back; cheap while there is no pointer.
    std::vector<Ref<Node>> InterfaceHits() const;
    /// Whether a press there would come before the player can have seen what it falls on.
    bool IsTooSoonFor(Vec2 pixel);
    /// Whether one of those is a button or a part of one.
    bool IsOverButton() const;

private:
    struct Press {
        PointerHit origin;
        Ref<Node> node;
        std::vector<Ref<PressTarget>> pressed;
        std::vector<Ref<DragTarget>> dragged;
        bool strayed = false;
        bool isDrag = false;
        bool calledOff = false;
    };

    void Hover();
    void Begin();
    void Continue();
    void OfferDrag();
    void End();

    PointerEvent event;
    std::optional<Press> press;
    TappedSpot tapped;
    std::vector<Ref<Node>> hovered;
};
