#include "engine/core/Loop.h"

#include "engine/core/Globals.h"
#include "platform/time/Clock.h"

void Loop::Frame(double seconds) {
    FreeEnded();
    The<Clock>().Advance(seconds);
    for (const auto& phase : phases) {
        phase.Raise();
        FreeEnded();
    }
}
