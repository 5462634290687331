/*
 * Sets the due moment of a timed wait and pushes it along while held.
 */
#include "engine/time/Waits.h"

#include "engine/core/Globals.h"

bool WaitSeconds::Begin() {
    due = The<Clock>().Now(kind) + std::fmax(seconds, 0);
    return true;
}

bool WaitSeconds::Ready() {
    return The<Clock>().Reached(kind, due);
}

void WaitSeconds::Hold() {
    due += The<Clock>().Step(kind);
}
