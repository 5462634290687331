/*
 * Moves a node along a path over the navigation surface. `SetDestination` just stores the goal;
 * the next `Update` turns it into a queue of corners, and walks along them by as much as the
 * frame's time allows. Corners are taken off the front as they are reached, and an empty queue
 * means that there is no path.
 */
#include "engine/navigation/NavAgent.h"

#include "engine/navigation/NavSurface.h"

namespace {

/// One who stands this near the surface, at a door for example, steps onto it.
constexpr float stepOnto = 0.5f;

} // namespace

COMPONENT(NavAgent, speed, turnSpeed, stoppingDistance, isStopped)

bool NavAgent::IsOnSurface() const {
    return IsLive() && NavSurface::Nearest(GetNode().Position(), stepOnto);
}

bool NavAgent::SetDestination(Vec3 point) {
    if (!IsOnSurface())
        return false;
    pending = point;
    return true;
}

void NavAgent::ResetPath() {
    pending.reset();
    corners.clear();
    velocity = Math::zero;
}

float NavAgent::RemainingDistance() const {
    float distance = 0;
    // `at` moves on to the corner as its old value is used, so the legs run from the node through
    // the corners in order.
    for (Vec3 at = GetNode().Position(); const Vec3 corner : corners)
        distance += glm::distance(std::exchange(at, corner), corner);
    return distance;
}

void NavAgent::Update() {
    if (pending)
        FindPath(*pending);
    velocity = Math::zero;
    // A frame without time is skipped, since `Walk` divides by the seconds.
    if (const float seconds = The<Clock>().Delta(); HasPath() && !isStopped && seconds > 0)
        Walk(seconds);
}

void NavAgent::FindPath(Vec3 destination) {
    // This empties `pending`, which is why the destination comes in as a copy. Off the surface the
    // agent is left without a path.
    ResetPath();
    if (const auto spot = NavSurface::Nearest(GetNode().Position(), stepOnto))
        std::ranges::copy(spot->surface->Mesh().FindPath(spot->point, destination),
                          std::back_inserter(corners));
}

void NavAgent::Walk(float seconds) {
    auto& node = GetNode();
    const Vec3 start = node.Position();
    const float toGo = RemainingDistance() - stoppingDistance;
    Vec3 at = start;
    // What remains of a stride after a corner goes into the next leg: with a stride of 1 and a
    // corner .4 away, .6 is left. A corner out of reach makes the stride negative or zero and ends
    // the loop.
    for (float stride = std::min(speed * seconds, toGo); stride > 0 && HasPath();) {
        const float toCorner = glm::distance(at, corners.front());
        at = Math::MoveTowards(at, corners.front(), stride);
        if (toCorner <= stride)
            corners.pop_front();
        stride -= toCorner;
    }
    // With a stopping distance, corners are still queued when the agent arrives, so they are
    // dropped here.
    if (toGo <= speed * seconds)
        corners.clear();

    node.SetPosition(at);
    velocity = (at - start) / seconds;
    // Height is left out, so the agent stays upright on slopes, and a step without level movement
    // keeps the old rotation.
    if (const Vec3 heading{velocity.x, 0, velocity.z}; turnSpeed > 0 && !Math::Same(heading, Math::zero))
        node.SetRotation(
            Math::RotateTowards(node.Rotation(), Math::LookRotation(heading), turnSpeed * seconds));
}
