/*
 * The routines change a shared value a little in every frame, scaled by the frame's length. The
 * two that move towards a goal end once they are close enough; the two swings run until they are
 * stopped from outside.
 */
#include "naval/ships/helm/Vector3Extensions.h"

#include "engine/core/Globals.h"
#include "engine/time/Waits.h"

namespace Tessaron::Vector3Extensions {

Routine TranslateSpeedDirection(Shared<Vec3> currDirection, Vec3 nextDirection, float speed, float accuracy) {
    while (Math::Angle(currDirection->Get(), nextDirection) >= accuracy) {
        // A zero goal has no direction to turn to, so the value is left alone while the routine
        // waits.
        if (!Math::Same(nextDirection, Math::zero))
            currDirection->Force(
                Math::RotateTowards(currDirection->Get(), nextDirection, speed * The<Clock>().Delta(), 1000));
        co_await NextFrame();
    }
}

Routine TranslateSpeedPoint(Shared<Vec3> currPoint, Vec3 moveTo, float speed, float accuracy) {
    while (glm::distance(currPoint->Get(), moveTo) > accuracy) {
        currPoint->Force(Math::MoveTowards(currPoint->Get(), moveTo, speed * The<Clock>().Delta()));
        co_await NextFrame();
    }
}

Routine ValueFloatIn(Shared<float> speed, float baseSpeed, float minimumSpeed) {
    // Empty at first, so the first reading is taken as the goal. A later write by someone else
    // becomes the new goal.
    std::optional<float> written;
    for (float running = 0, base = 0;;) {
        // Taken for the goal, what this routine wrote itself would hold the value at its first step.
        if (speed->Get() != written)
            base = speed->Get() != 0 ? speed->Get() : baseSpeed;
        running = std::min(base, running + 2 * base * The<Clock>().Delta());
        written = std::max(minimumSpeed, running);
        speed->Force(*written);
        co_await NextFrame();
    }
}

Routine ValueFloatOut(Shared<float> speed, float baseSpeed, float minimumSpeed) {
    for (;;) {
        const float now = speed->Get(), base = now != 0 ? now : baseSpeed;
        // At 6 and a frame of 0.1 seconds this gives 5.16.
        speed->Force(std::max(minimumSpeed, std::min(now, base - 1.4f * now * The<Clock>().Delta())));
        co_await NextFrame();
    }
}

} // namespace Tessaron::Vector3Extensions
