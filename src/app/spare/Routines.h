#pragma once

#include "engine/time/Waits.h"

#include <functional>

namespace Kitvane::Routines {

/// Calls back after that much game time.
inline Routine WaitSeconds(float delay, std::function<void()> onDone) {
    co_await GameSeconds(delay);
    if (onDone)
        onDone();
}

} // namespace Kitvane::Routines
