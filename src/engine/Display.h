#pragma once

#include "engine/core/Math.h"

/// The picture that the game draws into, in pixels from its upper left corner. Without a window it keeps this
/// size.
struct Display {
    Vec2 size{1080, 1920};
    /// What a notch or a bar takes away: left, top, right, bottom.
    Vec4 unsafeMargins{0};

    float Aspect() const { return size.x / size.y; }
};
