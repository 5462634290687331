/*
 * Probes the lane with a swept sphere and reports after each probe whether the troop may move and
 * to which point. A single task does this for the navigator's whole life: activating starts or
 * resumes it, deactivating pauses it.
 */
#include "battle/troops/marching/NavigatorTroop.h"

#include "engine/physics/Physics.h"

namespace {

/// Keeps the next point from ever being the troop's own place.
constexpr Vec3 nudge{0, 0, 0.0001f};

} // namespace

void NavigatorTroop::Activate(Vec3 toTarget, Vec3 toLeft, Vec3 toRight) {
    targetDirection = Math::Normalized(toTarget);
    left = toLeft;
    right = toRight;
    if (task)
        task->Unpause();
    else
        task = StartTask(Calc());
}

void NavigatorTroop::Deactivate() {
    if (task)
        task->Pause();
    onResult.Raise(false, blocked, body->Position() + nextDirection);
}

Ref<Collider> NavigatorTroop::ContactObstacle(Vec3 point) const {
    const auto hit =
        The<Physics>().SphereCast(body->Position(), data.sizeXBody * 0.02f, point, glm::length(point));
    return hit ? hit->collider : nullptr;
}

Routine NavigatorTroop::Calc() {
    while (true) {
        Probe();
        onResult.Raise(canMove, blocked, body->Position() + nextDirection + nudge);
        // A free way is probed again almost at once, but a blocked one only after a second, so a
        // troop may stand that long after the obstacle has gone.
        co_await GameSeconds(canMove ? 0.02 : 1);
    }
}

void NavigatorTroop::Probe() {
    blocked = static_cast<bool>(ContactObstacle(targetDirection * data.sizeZBody * data.contactObstacle));
    canMove = !blocked;
    // With nothing ahead, nextDirection becomes the unit direction itself, and later probes skip
    // the ray until the lane changes. While blocked, the old value is kept.
    if (blocked || Math::Same(nextDirection, targetDirection))
        return;
    const auto ahead = The<Physics>().Ray(body->Position(), targetDirection);
    nextDirection = targetDirection * (ahead ? ahead->distance : 1);
}
