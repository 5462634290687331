/*
 * Sends the request on construction and counts the game time spent waiting for it.
 */
#include "foundation/net/TimeoutWWW.h"

#include "engine/core/Globals.h"
#include "platform/time/Clock.h"

TimeoutWWW::TimeoutWWW(WebRequest request, float timeout)
    : timeout(timeout), call(The<Web>().Send(std::move(request))) {}

void TimeoutWWW::Setup(float seconds) {
    timeout = seconds;
    elapsedTime = 0;
    timedOut = false;
}

bool TimeoutWWW::Ready() {
    if (call->IsDone())
        return true;
    // Compared before adding: with a limit of 3 and frames of 0.5, the eighth poll gives up.
    timedOut = elapsedTime > timeout;
    if (!timedOut)
        elapsedTime += The<Clock>().Delta();
    return timedOut;
}
