/*
 * Passes the Animator's state events on as events without arguments, filtered by name. The name is
 * compared at each event, so a change to it counts from the next one.
 */
#include "foundation/spare/animation/AnimationEventState.h"

#include "engine/animation/Animator.h"
#include "engine/scene/Node.h"

COMPONENT(AnimationEventState, state)

void AnimationEventState::Awake() {
    const auto animator = GetNode().Get<Animator>();
    const auto relay = [this](Event<const std::string&>& from, const Event<>& to) {
        from.Add(*this, [this, &to](const std::string& name) {
            if (state.empty() || name == state)
                to.Raise();
        });
    };
    relay(animator->onStateEnter, onStateEnter);
    relay(animator->onStateExit, onStateExit);
    // All three hang on the Animator's one update event, and the order of this list gives the
    // order in which they are raised.
    for (const auto* everyFrame : {&onStateUpdate, &onStateMove, &onStateIK})
        relay(animator->onStateUpdate, *everyFrame);
}
