/*
 * Sets the triggers one after another, waiting `interval` game seconds between them, and ends when
 * the list is empty or the interval is not positive.
 */
#include "engine/animation/TriggerLoop.h"

#include "engine/animation/Animator.h"
#include "engine/scene/Node.h"
#include "engine/time/Waits.h"

COMPONENT(TriggerLoop, triggers, interval, delay)

Routine TriggerLoop::SetInTurn() {
    co_await GameSeconds(delay);
    for (size_t turn = 0; !triggers.empty(); ++turn) {
        GetNode().Get<Animator>()->SetTrigger(triggers[turn % triggers.size()]);
        if (interval <= 0)
            break;
        co_await GameSeconds(interval);
    }
}
