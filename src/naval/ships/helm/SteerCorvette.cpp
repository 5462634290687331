/*
 * Each pass probes the way ahead and, if that is blocked, the two diagonals and the two sides, and
 * picks a new direction from the results. A direction counts as blocked when an obstacle is in it
 * or when the ship has left it less than two seconds ago. `Pass` gathers these answers, `Dodge`
 * chooses among them, and `Pass` then records the direction that was given up.
 */
#include "naval/ships/helm/SteerCorvette.h"

#include "engine/core/Strings.h"
#include "foundation/impact/PartObject.h"
#include "naval/ships/helm/Steerings.h"
#include "player/ShipKind.h"

namespace Tessaron {

bool SteerCorvette::IsObstacle(const PartObject* part, const Hit& hit) const {
    if (!part || Strings::Contains(part->tag, ignoredTag))
        return false;
    // A part without an owner has an empty side, which equals no side, so it is treated like an
    // enemy's.
    const bool harmless = SideOfOwner(*part) == side || IsPartOfKind(*part, ShipKind::remtoksmall) ||
                          IsPartOfKind(*part, ShipKind::occupier);
    return !harmless || glm::distance(hit.point, model->Position()) <= friendReach;
}

Ref<Collider> SteerCorvette::ContactObstacleWithFriend(Vec3 way, bool friendIgnore) const {
    const auto obstacle = ContactObstacle(way);
    // Relies on `IsObstacle` turning down whatever has no `PartObject`, as the pointer is
    // dereferenced unchecked.
    const bool isFriend = obstacle && SideOfOwner(*obstacle->GetNode().Get<PartObject>()) == side;
    return friendIgnore && isFriend ? nullptr : obstacle;
}

bool SteerCorvette::IsBlocked(Vec3 direction, Vec3 probe) const {
    return (shunsLastDirectionUntil && Math::Same(direction, lastDirection)) ||
           ContactObstacleWithFriend(probe, false);
}

void SteerCorvette::Pass() {
    constexpr float secondsOfMemory = 2;
    const float now = The<Clock>().Time();
    // An empty optional compares less than any number, so this also runs, without effect, when
    // nothing is remembered.
    if (shunsLastDirectionUntil < now)
        shunsLastDirectionUntil.reset();

    const Vec3 startDirection = nextDirection;
    canMove = true;
    isForwardBlocked = IsBlocked(forward, ForwardProbe(IsHeading(forward)));
    if (isForwardBlocked) {
        const float diagonal = data.sizeZBody * data.contactObstacle * 0.4f;
        // The sides are probed much farther than the diagonals: with `contactObstacle` at 1 the
        // factors are 1.4 and 0.4.
        const float abeam = data.sizeZBody * (data.contactObstacle + 0.4f);
        Dodge({IsBlocked(halfLeft, halfLeft * diagonal), IsBlocked(halfRight, halfRight * diagonal),
               IsBlocked(left, Math::Normalized(left) * abeam),
               IsBlocked(right, Math::Normalized(right) * abeam)});
    } else {
        nextDirection = forward;
    }

    // Must come after the choice, since it compares the direction from before the pass with the
    // new one.
    if (!IsHeading(startDirection)) {
        lastDirection = startDirection;
        shunsLastDirectionUntil = now + secondsOfMemory;
    }
}

void SteerCorvette::Dodge(const Around& blocked) {
    const bool leftIsClear = !blocked.halfLeft && !blocked.left;
    const bool rightIsClear = !blocked.halfRight && !blocked.right;
    // Past this point either the left is open or the right side is wholly clear; the choices below
    // build on that.
    if (blocked.left && !rightIsClear) {
        canMove = false;
        return;
    }
    if (IsHeading(forward)) {
        nextDirection = leftIsClear ? halfLeft : rightIsClear ? halfRight : left;
        return;
    }
    if (IsHeading(halfLeft) && blocked.halfLeft) {
        // It stands for one pass before it crosses over.
        canMove = !blocked.left;
        nextDirection = blocked.left ? halfRight : left;
        return;
    }

    // Each of these works on the direction that the one before has left.
    if (IsHeading(left) && blocked.left)
        nextDirection = halfRight;
    if (IsHeading(-forward))
        nextDirection = -right;
    // A blocked half right means that the right side is not wholly clear, so the check at the top
    // has shown the left to be open and the list ends in a free direction. The same holds for the
    // next list.
    if (IsHeading(halfRight) && blocked.halfRight)
        TakeFirstFree({{blocked.right, right}, {blocked.halfLeft, halfLeft}, {blocked.left, left}});
    else if (IsHeading(right) && blocked.right)
        TakeFirstFree({{blocked.halfLeft, halfLeft}, {blocked.left, left}});
}

} // namespace Tessaron
