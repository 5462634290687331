/*
 * Runs a crew as two tasks: one watches the view each frame and fires at what it finds, the other
 * reloads after a shot. They meet in the cannon's charge, which a shot clears and the end of a
 * reload restores. Activate starts the watching, and Deactivate stops it but only pauses the
 * reload.
 */
#include "battle/troops/guns/CrewCannon.h"

#include "battle/troops/guns/CannonRender.h"
#include "engine/core/Random.h"

void CrewCannon::Activate(const OwnerFilter& enemyPass, const PartTags& parts) {
    view->Activate(parts, enemyPass);
    commander = StartTask(Command());
}

void CrewCannon::Deactivate() {
    view->PartObjects().clear();
    view->Deactivate();
    commander.reset();
    if (reloading)
        reloading->Pause();
}

// A reload that Deactivate paused goes on from where it stood instead of starting over, and so
// does one still running.
void CrewCannon::Fire(Vec3 targetPos) {
    if (reloading && !reloading->Finished())
        reloading->Unpause();
    else
        reloading = StartTask(Reload());
    cannon->Fire(targetPos);
}

// With a reload time of 1 the shell is shown after 0.5 and the cannon is charged after 1.
Routine CrewCannon::Reload() {
    co_await GameSeconds(data.timeReload / 2);
    cannon->LoadShell();
    co_await GameSeconds(data.timeReload / 2);
    cannon->SetupShell();
}

const Node& CrewCannon::CannonNode() const {
    return *cannon->Render()->Transform();
}

PartList CrewCannon::NearingAngleEnemy(PartList enemies) const {
    return OrderedByAngle(std::move(enemies), CannonNode());
}

PartList CrewCannon::NearingDistanceEnemy(PartList enemies) const {
    const auto distance = [from = CannonNode().Position()](const Ref<PartObject>& part) {
        return glm::distance(from, part->GetNode().Position());
    };
    std::erase_if(enemies, [&](const Ref<PartObject>& part) {
        // The null check comes first because `distance` dereferences the part. The bounds
        // themselves are excluded: with 1 and 2.5, a part at exactly 1 is dropped.
        return !part || distance(part) <= data.minDistance || distance(part) >= data.maxDistance;
    });
    std::ranges::stable_sort(enemies, {}, distance);
    return enemies;
}

Routine CrewCannon::Command() {
    for (;;) {
        if (cannon->IsCharged() && !view->PartObjects().empty())
            co_await (data.aimingEnable ? AimAtNearest() : FireAtNearest());
        // Also reached after an attempt that found no target and returned at once; without this
        // wait the loop would spin within one frame.
        co_await NextFrame();
    }
}

Routine CrewCannon::FireAtNearest() {
    for (const auto& candidate : NearingDistanceEnemy(view->PartObjects())) {
        if (data.timeReactionFire > 0)
            co_await GameSeconds(The<Random>().Range(0.f, data.timeReactionFire));
        // The part may have gone during the wait. Then the next nearest is tried, after a
        // hesitation of its own.
        if (candidate) {
            Fire(candidate->GetNode().Position());
            co_return;
        }
    }
}

Routine CrewCannon::AimAtNearest() {
    const auto& seen = view->PartObjects();
    // The sort by angle comes first, so that it can decide between targets at equal distance.
    const auto target = NearestPart(angleFilter ? NearingAngleEnemy(seen) : seen, CannonNode().Position(),
                                    data.minDistance, data.maxDistance);
    // Holds on to the one target until it is shot at, disappears or passes the greatest distance;
    // the least distance is checked only at the choice.
    for (bool firstLook = true; target; firstLook = false) {
        const auto render = cannon->Render();
        const Vec3 from = CannonNode().Position(), at = target->GetNode().Position();
        if (glm::distance(from, at) > data.maxDistance)
            co_return;
        // The cannon turns about the vertical only, so after the first look the target's height is left out.
        const Vec3 wanted = Math::Normalized(Vec3(at.x, firstLook ? at.y : from.y, at.z) - from);
        if (Math::Angle(wanted, render->Direction()) <= data.accuracyAimingDegree) {
            Fire(at);
            co_return;
        }
        const float seconds = The<Clock>().Delta();
        // The turn is scaled by the frame's time: 45 degrees per second over 0.02 seconds gives
        // 0.9 degrees.
        render->LookAt(from + Math::RotateTowards(render->Direction(), wanted,
                                                  glm::radians(data.degreeRotatatePerSecond) * seconds,
                                                  0.01f * seconds));
        co_await NextFrame();
    }
}
