/*
 * Raises at most one swipe for a movement: one frame stores the start, the next compares the
 * finger with it, and a still or lifted finger clears both fields for the next swipe.
 */
#include "naval/meta/fleet/MiniGestureRecognizer.h"

#include "engine/core/Globals.h"
#include "engine/input/Input.h"

namespace Tessaron {

REGISTER_COMPONENT(MiniGestureRecognizer);

void MiniGestureRecognizer::Update() {
    using enum SwipeDirection;
    const auto touch = The<Input>().FirstTouch();
    if (!touch || touch->delta == Vec2(0)) {
        lastPosition.reset();
        eventSent = false;
    } else if (!lastPosition) {
        lastPosition = touch->position;
    } else if (!std::exchange(eventSent, true)) {
        const Vec2 way = touch->position - *lastPosition;
        // Equal distances on both axes count as vertical. A way of (30, -10) gives Right, (5, -40)
        // gives Up.
        Swipe.Raise(std::abs(way.x) > std::abs(way.y) ? (way.x > 0 ? Right : Left) : (way.y < 0 ? Up : Down));
    }
}

} // namespace Tessaron
