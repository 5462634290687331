/*
 * Finds a way round obstacles by casting spheres from the model. Activate sets the course and
 * starts or resumes the task, which runs a pass and reports its result at each turn. A pass keeps
 * the course while it is free; otherwise GoRound chooses among four side ways, starting from the
 * direction chosen last. That remembered direction carries over between passes and through a
 * pause.
 */
#include "naval/ships/helm/Steer.h"

#include "engine/physics/Physics.h"
#include "foundation/impact/PartObject.h"

namespace Tessaron {

Steer::Steer(Ref<Node> given, const SteerData& data, float probeRadius)
    : model(std::move(given)), data(data), nextDirection(model->Forward()), probeRadius(probeRadius) {}

void Steer::Activate(Vec3 toTarget, Vec3 toLeft, Vec3 toRight) {
    forward = Math::Normalized(toTarget);
    left = toLeft;
    right = toRight;
    halfLeft = Math::Normalized(forward + left);
    halfRight = Math::Normalized(forward + right);
    // The task never ends by itself, so it is created once and afterwards only paused and resumed.
    if (!task)
        task = StartTask(Calc());
    task->Unpause();
}

void Steer::Activate(Vec3 toTarget) {
    // For a target along +z this gives +x, the right-hand side.
    const Vec3 toRight = glm::cross(Math::up, toTarget);
    Activate(toTarget, -toRight, toRight);
}

void Steer::Deactivate() {
    if (task)
        task->Pause();
    onResult.Raise(false, isForwardBlocked, model->Position() + nextDirection);
}

Routine Steer::Calc() {
    constexpr double secondsBetweenPasses = 0.33;
    constexpr Vec3 neverZero{0, 0, 0.0001f};
    for (;;) {
        Pass();
        onResult.Raise(canMove, isForwardBlocked, model->Position() + nextDirection + neverZero);
        co_await GameSeconds(secondsBetweenPasses);
    }
}

std::optional<Hit> Steer::Probe(Vec3 way) const {
    // A zero vector has no direction to cast in and counts as free.
    if (Math::Same(way, Math::zero))
        return {};
    const auto hit = The<Physics>().SphereCast(model->Position(), probeRadius, way, glm::length(way));
    // Only the hit that the cast returns is judged; if IsObstacle turns it down, the way counts as
    // free.
    return hit && IsObstacle(hit->GetNode().Get<PartObject>().Get(), *hit) ? hit : std::nullopt;
}

Ref<Collider> Steer::ContactObstacle(Vec3 way) const {
    const auto hit = Probe(way);
    return hit ? hit->collider : nullptr;
}

bool Steer::TheObstacleBlockMyForwardWay(const Ref<Collider>& entity) const {
    return entity && entity == ContactObstacle(ForwardProbe(true));
}

Vec3 Steer::ForwardProbe(bool onCourse) const {
    // With a body of 4 and a contact factor of 1.5 it reaches 6 on course and 13.2 when turned
    // aside.
    return forward * data.sizeZBody * data.contactObstacle * (onCourse ? 1 : 2.2f);
}

void Steer::TakeFirstFree(std::initializer_list<std::pair<bool, Vec3>> ways) {
    // Looks for the first pair whose blocked flag is false, so the order of the list is the order
    // of preference. With none, the next direction stays as it was.
    const auto free = std::ranges::find(ways, false, &std::pair<bool, Vec3>::first);
    canMove = free != ways.end();
    if (canMove)
        nextDirection = free->second;
}

void Steer::Pass() {
    canMove = true;
    isForwardBlocked = Probe(ForwardProbe(Math::Same(model->Forward(), forward))).has_value();
    if (!isForwardBlocked) {
        nextDirection = forward;
        return;
    }
    const auto isBlocked = [this](Vec3 way) { return Probe(way).has_value(); };
    // Reaches 0.4 of a body length beyond the probe on course: 7.6 instead of 6 for a body of 4
    // and a factor of 1.5.
    const float diagonal = data.sizeZBody * (data.contactObstacle + 0.4f);
    // The order must match the fields of Around. The sides are normalised because they are stored
    // at the caller's length; they are probed one unit far.
    GoRound({isBlocked(halfLeft * diagonal), isBlocked(halfRight * diagonal),
             isBlocked(Math::Normalized(left)), isBlocked(Math::Normalized(right))});
}

// Goes by the direction that earlier passes left. If that matches none of the cases, as can happen
// after a change of course, it is kept.
void Steer::GoRound(const Around& blocked) {
    if (blocked.halfLeft && blocked.halfRight && blocked.left && blocked.right) {
        canMove = false;
        return;
    }
    if (IsHeading(forward))
        return TakeFirstFree({{blocked.halfLeft, halfLeft},
                              {blocked.left, left},
                              {blocked.halfRight, halfRight},
                              {blocked.right, right}});
    if (IsHeading(halfLeft) && blocked.halfLeft)
        return TakeFirstFree({{blocked.left, left}});

    // Each of these works on the direction that the one before has left.
    if (IsHeading(left) && blocked.left)
        nextDirection = right;
    if (IsHeading(-forward))
        TakeFirstFree({{blocked.left, left}, {blocked.right, right}});
    // Forward is blocked here, but choosing it lets the next pass enter at the forward case above
    // and look for a free way.
    if (IsHeading(-halfRight) || IsHeading(-halfLeft))
        nextDirection = forward;
    // If it was heading left and both sides are blocked, the steps above turn it right and the
    // last branch turns it left again.
    if (IsHeading(halfRight) && blocked.halfRight)
        TakeFirstFree({{blocked.right, right}, {blocked.halfLeft, halfLeft}, {blocked.left, left}});
    else if (IsHeading(right) && blocked.right)
        nextDirection = left;
}

} // namespace Tessaron
