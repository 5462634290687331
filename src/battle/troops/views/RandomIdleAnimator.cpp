/*
 * Counts down by the frame time, then triggers a random pose and draws the next wait. Without an
 * animator it logs an error and disables itself.
 */
#include "battle/troops/views/RandomIdleAnimator.h"

#include "engine/core/Random.h"
#include "engine/scene/Node.h"
#include "platform/Console.h"

COMPONENT(RandomIdleAnimator, animator, minInterval, maxInterval)

void RandomIdleAnimator::Start() {
    if (animator)
        return SetNextChangeTime();
    Console::Error("Animator is not assigned.");
    SetEnabled(false);
}

void RandomIdleAnimator::Update() {
    if ((secondsLeft -= The<Clock>().Delta()) > 0)
        return;
    SetRandomIdle();
    SetNextChangeTime();
}

void RandomIdleAnimator::SetRandomIdle() {
    if (!animator)
        return;
    // The draw leaves out 5, so 0 to 4 become 0, 0.25, 0.5, 0.75 and 1.
    animator->SetFloat("Blend_Idle", static_cast<float>(The<Random>().Range(0, 5)) / 4);
    animator->SetTrigger("idle");
}

void RandomIdleAnimator::SetNextChangeTime() {
    secondsLeft = The<Random>().Range(minInterval, maxInterval);
}
