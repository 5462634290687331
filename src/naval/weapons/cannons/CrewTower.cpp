/*
 * Turns a tower by means of three routines. `Search` runs while the tower is active and picks a
 * target from what the view sees, `Aim` follows that target, and `TurnBack` returns to the
 * direction of the mount when nothing is seen. `Search` stops one of these two before it starts
 * the other.
 */
#include "naval/weapons/cannons/CrewTower.h"

#include "engine/core/Find.h"

namespace Tessaron {

void CrewTower::Activate(const OwnerFilter& enemyPass, const PartTags& parts) {
    const auto& head = tower->Transform();
    tower->LookAt(head->Position() + head->Parent()->Forward());
    view->Activate(parts, enemyPass);
    commander = StartTask(Search());
}

void CrewTower::Deactivate() {
    view->PartObjects().clear();
    view->Deactivate();
    commander.reset();
    aiming.reset();
}

Routine CrewTower::Search() {
    for (const auto head = tower->Transform();;) {
        const auto& seen = view->PartObjects();
        // A target that is still seen is kept even if another has come nearer, and is checked
        // again after a second of game time.
        if (target && Holds(seen, target)) {
            co_await GameSeconds(1);
            continue;
        }
        // Clearing this also ends an `Aim` that is still running, since its loop tests the target.
        target = {};
        if (data.aimingEnable && seen.empty()) {
            aiming.reset();
            // One that has finished stays, so that the tower turns back once for each target that it loses.
            if (!resetDirecton)
                resetDirecton = StartTask(TurnBack(head->Parent()->Forward()));
        } else if (data.aimingEnable) {
            target = NearestPart(OrderedByAngle(seen, *head), head->Position(), data.minDistance,
                                 data.maxDistance);
            if (target) {
                resetDirecton.reset();
                aiming = StartTask(Aim());
            }
        }
        co_await NextFrame();
    }
}

Routine CrewTower::Aim() {
    while (target) {
        const Vec3 way = target->GetNode().Position() - tower->Transform()->Position();
        if (glm::length(way) <= data.minDistance || glm::length(way) >= data.maxDistance)
            co_return;
        // The height is dropped, so the tower is turned towards a level direction even if the
        // target lies higher or lower.
        TurnTowards({way.x, 0, way.z});
        co_await NextFrame();
    }
}

Routine CrewTower::TurnBack(Vec3 direction) {
    while (Math::Angle(direction, tower->Direction()) > data.accuracyAimingDegree) {
        TurnTowards(direction);
        co_await NextFrame();
    }
}

void CrewTower::TurnTowards(Vec3 direction) const {
    // The limit for this frame, in radians: at 90 degrees a second and a frame of 0.02 seconds it
    // comes to 1.8 degrees.
    const float turn = glm::radians(data.degreeRotatatePerSecond) * The<Clock>().Delta();
    tower->LookAt(tower->Transform()->Position() +
                  Math::RotateTowards(tower->Direction(), Math::Normalized(direction), turn, 0));
}

} // namespace Tessaron
