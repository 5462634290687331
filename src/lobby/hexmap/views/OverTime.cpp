/*
 * Drives a callback with a growing share of a time span, frame by frame, until the span is over.
 */
#include "lobby/hexmap/views/OverTime.h"

#include "engine/core/Globals.h"
#include "engine/time/Waits.h"

namespace Orvik::Hexmap {

Routine OverTime(float seconds, std::function<void(float)> show) {
    for (float passed = 0; passed < seconds; passed += The<Clock>().Delta()) {
        show(passed / seconds);
        co_await NextFrame();
    }
    // The loop ends before the share reaches 1. With zero seconds it never runs, so nothing is
    // divided by zero.
    show(1);
}

} // namespace Orvik::Hexmap
