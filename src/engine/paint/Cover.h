#pragma once

#include "engine/ui/UiWalk.h"

/// What the interface hides, and what therefore need not be drawn.
namespace Cover {

/// The foremost node that hides all behind it; null if the world shows.
const ShownNode* Find(std::span<const ShownNode> nodes);

/// How many rows of pixels, from the foot of the screen up, lie wholly behind a bar or a backdrop.
int HiddenRows(std::span<const ShownNode> nodes);

} // namespace Cover
