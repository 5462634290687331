/*
 * Writes its settings into the clip states once, on waking; later changes to the fields do not
 * reach them.
 */
#include "foundation/spare/animation/AnimSpeed.h"

#include "engine/animation/ClipPlayer.h"
#include "engine/scene/Node.h"

COMPONENT(AnimSpeed, speed, set_wrapmode_loop)

void AnimSpeed::Awake() {
    for (auto& state : GetNode().Get<ClipPlayer>()->States()) {
        state.speed = speed;
        // A clip that loops already keeps looping when the flag is off.
        state.loop |= set_wrapmode_loop;
    }
}
