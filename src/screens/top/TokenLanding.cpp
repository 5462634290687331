/*
 * Triggers the jump, if the node has an animator, and plays the sound, but only while the
 * component is live.
 */
#include "screens/top/TokenLanding.h"

#include "engine/animation/Animator.h"
#include "engine/sound/Sounds.h"

COMPONENT(TokenLanding, sound)

void TokenLanding::Greet() {
    if (!IsLive())
        return;
    if (const auto animator = GetNode().Get<Animator>())
        animator->SetTrigger("Jump");
    The<Sounds>().Play(sound);
}
