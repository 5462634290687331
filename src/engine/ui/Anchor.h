#pragma once

#include "engine/ui/Rect.h"

/// Where in its parent something hangs. Those with `Fill` stretch: along that edge, or through the middle.
enum class Anchor {
    // clang-format off
    None,
    TopLeft, Top, TopRight, Left, Center, Right, BottomLeft, Bottom, BottomRight,
    Fill, FillTop, FillBottom, FillLeft, FillRight, FillX, FillY,
    // clang-format on
};

/// The shares of the parent that the anchor spans: a point, a line or all of it.
Rect SharesOf(Anchor anchor);
