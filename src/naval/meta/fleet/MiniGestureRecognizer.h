#pragma once

#include "engine/core/Event.h"
#include "engine/core/Math.h"
#include "engine/scene/Component.h"

namespace Tessaron {

/// Tells one direction for each movement of the finger, in the second frame of that movement.
class MiniGestureRecognizer : public Component {
public:
    enum class SwipeDirection { Up, Down, Right, Left };

    Event<SwipeDirection> Swipe;

    void Update() override;

private:
    /// Where the finger was when its movement began.
    std::optional<Vec2> lastPosition;
    bool eventSent = false;
};

} // namespace Tessaron
