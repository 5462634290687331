/*
 * Each frame swings the node's `forward` axis towards the target by a limited angle and then steps
 * along that axis, as far as the target itself moved since the last frame.
 */
#include "naval/combat/level/FollowToObject.h"

#include "platform/time/Clock.h"

namespace Tessaron {

COMPONENT(FollowToObject, forward, upwards, tr, target, minDistance, speedMove, speedRotate, lastTarget)
COMPONENT(Snake, parts)

namespace {

/// The shortest turn that takes one direction onto the other; none if either is zero.
Quat TurnBetween(Vec3 from, Vec3 to) {
    from = Math::Normalized(from);
    to = Math::Normalized(to);
    return from == Math::zero || to == Math::zero ? Math::noTurn : Quat(from, to);
}

} // namespace

void FollowToObject::Start() {
    minDistance = glm::distance(tr->Position(), target->Position());
}

void FollowToObject::Update() {
    if (!tr || !target)
        return;
    const Vec3 aim = target->Position();
    // A zero `lastTarget` stands for no known position; without this test the first step would be
    // as long as the target's distance from the origin.
    if (!Math::Same(lastTarget, Math::zero))
        speedMove = glm::distance(lastTarget, aim);
    lastTarget = aim;

    const Vec3 way = aim - tr->Position();
    const float turn = speedRotate * The<Clock>().Delta();
    tr->SetRotation(Math::RotateTowards(tr->Rotation(), TurnBetween(forward, way), turn));
    if (glm::length(way) > minDistance)
        tr->SetPosition(tr->Position() + tr->TransformDirection(forward * speedMove));
}

} // namespace Tessaron
