/*
 * One routine, started on enabling and dropped on disabling, plays a random clip, waits for its
 * end, pauses and begins again.
 */
#include "foundation/spare/animation/RandomAnimation.h"

#include "engine/animation/ClipPlayer.h"
#include "engine/core/Random.h"
#include "engine/scene/Node.h"
#include "engine/time/Waits.h"

COMPONENT(RandomAnimation, delayMinMax, anims)

void RandomAnimation::Start() {
    player = GetNode().Get<ClipPlayer>();
}

Routine RandomAnimation::PlayAtRandom() {
    auto& random = The<Random>();
    // The seed is the real time in milliseconds, so the picks differ from run to run.
    random.Reseed(static_cast<int64_t>(The<Clock>().Now(Clock::Kind::Real) * 1000));
    while (player && !anims.empty()) {
        co_await NextFrame();
        if (player)
            player->Play(random.Pick(anims));
        // The player can vanish during a wait. That ends this wait too, and the loop then stops.
        co_await Until([this] { return !player || !player->IsPlaying(); });
        if (player)
            co_await GameSeconds(random.Range(delayMinMax.x, delayMinMax.y));
    }
}
