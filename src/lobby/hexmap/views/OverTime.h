#pragma once

#include "engine/time/Routine.h"

#include <functional>

namespace Orvik::Hexmap {

/// Calls `show` with the share of that much game time that has passed: with 0 at once, then every frame, and
/// last with 1. Unlike a tween it ends with the routine that awaits it, and so when the map is hidden.
Routine OverTime(float seconds, std::function<void(float)> show);

} // namespace Orvik::Hexmap
