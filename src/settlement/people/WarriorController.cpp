/*
 * Marches a warrior to his formation point, where he either takes his stand or, if he fails, gives
 * up the point and returns to the spawner's pool. The march runs as a routine over many frames,
 * and the spawner calls ResetWarrior when it takes him back.
 */
#include "settlement/people/WarriorController.h"

#include "engine/animation/Animator.h"
#include "engine/navigation/NavAgent.h"
#include "engine/navigation/NavSurface.h"
#include "engine/scene/Node.h"
#include "engine/time/Waits.h"
#include "platform/Console.h"
#include "settlement/people/UnitSpawner.h"

namespace Settlement {

namespace {

constexpr float formationReach = 3;
constexpr float marchSeconds = 5;
constexpr float inPlaceDistance = 0.2f;

} // namespace

COMPONENT(WarriorController, animator)

void WarriorController::Awake() {
    agent = GetNode().GetOrAdd<NavAgent>();
}

void WarriorController::SetFormationTarget(const Ref<FormationPoint>& point) {
    // An earlier march must end first, or its time limit could still send him back to the pool.
    StopRoutines();
    Run(March(point));
}

void WarriorController::StandAtAttention() {
    GetNode().SetRotation(Math::Euler({0, -180, 0}));
    agent->isStopped = true;
}

void WarriorController::ResetWarrior() {
    agent->ResetPath();
    agent->isStopped = false;
    animator->Reset();
}

Routine WarriorController::March(Ref<FormationPoint> point) {
    agent->isStopped = false;
    const Vec3 place = point->GetNode().Position();
    if (const auto spot = NavSurface::Nearest(place, formationReach)) {
        agent->SetDestination(spot->point);
        animator->SetTrigger("walk");
        // He takes the last step too, or the ranks would be crooked.
        const float tooLate = The<Clock>().Time() + marchSeconds;
        co_await Until(
            [&] { return (!agent->PathPending() && !agent->HasPath()) || The<Clock>().Time() >= tooLate; });
        if (const Vec3 left = spot->point - GetNode().Position();
            std::hypot(left.x, left.z) <= inPlaceDistance) {
            animator->ResetTrigger("walk");
            animator->SetTrigger("idle");
            StandAtAttention();
            co_return;
        }
        Console::Warning("Warrior did not reach formation point in time.");
    } else {
        Console::Warning("Target not on NavMesh: ({:.2f}, {:.2f}, {:.2f})", place.x, place.y, place.z);
    }
    // Both failures end here, no walkable ground near the point and a march that took too long.
    point->isBusy = false;
    co_await GameSeconds(1);
    if (const auto spawner = UnitSpawner::Instance())
        spawner->ReturnWarrior(*this);
}

} // namespace Settlement
