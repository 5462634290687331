/*
 * Computes eased values on demand from the unscaled clock. A Follower advances when it is asked
 * and so needs asking in each picture, whereas a Moment keeps only the time of its event.
 */
#include "engine/paint/looks/Follower.h"

#include "engine/core/Globals.h"
#include "engine/core/Math.h"
#include "platform/time/Clock.h"

float Follower::Follow(float nextGoal, float seconds, Easing easing) {
    const Clock& clock = The<Clock>();
    const double now = clock.Now(Clock::Kind::Unscaled);
    // After a gap of more than 2 frames, and at the first call, start and goal are the same, so no
    // motion shows.
    if (clock.Frame() - std::exchange(lastFrame, clock.Frame()) > 2) {
        from = goal = nextGoal;
    } else if (nextGoal != goal) {
        // Starts from where it is now, so a goal that changes midway causes no jump.
        from = value;
        goal = nextGoal;
        // Set one step back, so that the motion already shows in this picture.
        since = now - clock.Step(Clock::Kind::Unscaled);
    }
    const float progress = Math::Clamp01(float(now - since) / seconds);
    if (progress >= 1)
        from = goal;
    return value = from + (goal - from) * easing(progress);
}

void Moment::Happen() {
    at = The<Clock>().Now(Clock::Kind::Unscaled);
}

float Moment::HeadShake() const {
    constexpr float seconds = 0.3f, width = 9;
    const float shake = Progress(seconds);
    // Three swings that die away: at a twelfth of the time it stands 1 × 11/12 × 9 = 8.25 pixels
    // aside, and at the end at 0.
    return std::sin(shake * 6 * Math::pi) * (1 - shake) * width;
}

float Moment::Progress(float seconds) const {
    return Math::Clamp01(float(The<Clock>().Now(Clock::Kind::Unscaled) - at) / seconds);
}
