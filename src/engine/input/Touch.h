#pragma once

#include "engine/core/Math.h"

enum class TouchPhase { Began, Moved, Stationary, Ended };

/// The one finger, which on a desktop is the left mouse button. In pixels, y down.
struct Touch {
    TouchPhase phase = TouchPhase::Began;
    Vec2 position{0};
    Vec2 delta{0}; ///< Since the last frame.
    Vec2 start{0};
};
