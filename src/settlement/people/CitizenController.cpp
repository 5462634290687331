/*
 * Walks one citizen from stop to stop along a route and decides what he does at each.
 * GoToNextWaypoint picks a stop and WalkTo sends the agent there; Update notices the arrival and
 * calls Arrive, which starts a timed stay, and the end of that stay raises the number and sets off
 * again. Where no stop can be reached, StandAndRetry puts a pause in between. LeaveStop clears the
 * old stop before a new walk or wait, so one routine at a time drives the citizen. Others join in
 * through isPaused and citizenArrivedCallback.
 */
#include "settlement/people/CitizenController.h"

#include "engine/animation/Animator.h"
#include "engine/core/Find.h"
#include "engine/core/Random.h"
#include "engine/navigation/NavAgent.h"
#include "engine/navigation/NavSurface.h"
#include "engine/scene/Node.h"
#include "engine/time/Waits.h"
#include "engine/tweens/Tween.h"
#include "foundation/info/GameInfo.h"
#include "foundation/sound/SoundPlayer.h"
#include "platform/Console.h"
#include "progression/production/WorldTap.h"
#include "screens/notices/FloatingNotifyPool.h"
#include "screens/registry/GameRegister.h"
#include "settlement/people/CitizenResourceWorker.h"
#include "settlement/people/WaypointSystem.h"

namespace {

// GetAvailableWaypoint asks this often at the present number, and then once more at number 0.
constexpr int triesForAnyStop = 30, triesForKindOfStop = 5;
/// How far from the walkable ground a stop may lie.
constexpr float stopReach = 1;
constexpr float retrySeconds = 3;
constexpr float recruitSpeedFactor = 4;
/// A citizen shrinks into a door and grows out of it in this time.
constexpr float doorSeconds = 0.22f;

} // namespace

COMPONENT(CitizenController, currentWaypointLayer, waypointNumber, animator, renderUnit, hideDuration,
          animations, rotationSpeed, timeSecondsIdle, floatingNotifyPool, soundNameDismiss,
          destinationThreshold)

void CitizenController::Awake() {
    ID = GameInfo::GetUniqueID();
    agent = GetNode().GetOrAdd<NavAgent>();
    // Update turns the node through TurnTo, so the agent must not turn it as well.
    agent->turnSpeed = 0;
    // Kept before any factor is applied. SetSpeedFactor multiplies this value and not the present
    // speed, so factors replace each other instead of piling up.
    defaultSpeedAgent = agent->speed;
    if (const auto tap = GetNode().Get<WorldTap>())
        tap->onTap.Add(*this, [this] { Dismiss(); });
}

void CitizenController::Start() {
    The<GameRegister>().Objects.Registry(*this);
}

void CitizenController::OnDisable() {
    if (agent)
        SetSpeedFactor(1);
}

void CitizenController::OnDestroy() {
    if (currentTarget && holdsTarget)
        currentTarget->isBusy = false;
}

void CitizenController::Update() {
    // Below a speed of 0.1 the direction is too unsteady to follow, so he keeps his facing.
    // Turning speeds up with walking: at a factor of 4 the default 360 degrees per second become
    // 1440, while a factor below 1 leaves them at 360.
    if (const Vec3 velocity = agent->Velocity(); Math::SqrLength(velocity) > 0.01f)
        TurnTo(velocity, rotationSpeed * std::max(1.f, agent->speed / defaultSpeedAgent));
    if (!currentTarget)
        return;
    const Node& stop = currentTarget->GetNode();
    // The turn on the spot goes on over several frames until TurnTo answers true. Meanwhile, and
    // for the rest of the stay, processingWaypoint keeps Arrive from running again although he
    // still stands within the threshold.
    if (turningToPoint)
        turningToPoint = !TurnTo(stop.Forward(), 2 * rotationSpeed);
    else if (!processingWaypoint && !agent->PathPending() &&
             glm::distance(GetNode().Position(), stop.Position()) < destinationThreshold)
        Arrive();
}

CitizenState CitizenController::GetState() const {
    return {GetNode().Position(), currentWaypointLayer};
}

CitizenResourceWorker& CitizenController::Worker() const {
    return *GetNode().GetOrAdd<CitizenResourceWorker>();
}

bool CitizenController::ShouldWalk() const {
    return IsLive() && currentTarget && !processingWaypoint && !agent->isStopped;
}

// The route is left as it is, so the caller sets the next one afterwards. A callback for the next
// arrival must also be set after this call, or it is lost. The worker is reset separately because
// its routines are its own and LeaveStop does not stop them.
void CitizenController::ResetCitizen() {
    LeaveStop();
    SetSpeedFactor(1);
    isRecruiting = isPaused = false;
    citizenArrivedCallback = {};
    if (const auto worker = GetNode().Get<CitizenResourceWorker>())
        worker->ResetWorker();
    if (animator)
        animator->Reset();
}

void CitizenController::Dismiss() {
    if (isFree() || isRecruiting)
        return;
    if (floatingNotifyPool)
        floatingNotifyPool->SpawnNotify(GetNode().Position());
    SoundPlayer::PlaySound(soundNameDismiss);
    ResetCitizen();
    currentWaypointLayer = WaypointLayer::world;
    waypointNumber = 0;
    StandAndRetry();
}

void CitizenController::SetWaypointLayer(std::string_view newLayer) {
    currentWaypointLayer = newLayer;
    waypointNumber = 0;
    GoToNextWaypoint();
}

// A stop with everyTimeFree is not marked busy, so several citizens can share it.
void CitizenController::GoToNextWaypoint() {
    const auto stop = GetAvailableWaypoint();
    if (!stop || !WalkTo(stop, !stop->everyTimeFree))
        StandAndRetry();
}

void CitizenController::UpdateWaypointNumber() {
    // On a route with the numbers 0 to 2, 1 leads to 2, and 2 leads back to 0 because there is no
    // 3.
    const bool goesOn = The<WaypointSystem>().HasWaypointNumber(currentWaypointLayer, waypointNumber + 1);
    waypointNumber = goesOn ? waypointNumber + 1 : 0;
}

void CitizenController::RecrutingWarrior(PlaceKind targetPlace, std::string_view targetLayer, bool isBusy) {
    ResetCitizen();
    // Set after ResetCitizen, which clears it. From here until Arrive hands him to the callback,
    // Dismiss has no effect on him.
    isRecruiting = true;
    currentWaypointLayer = targetLayer;
    waypointNumber = 0;
    const auto stop = GetAvailableWaypoint(targetPlace);
    if (!stop || !WalkTo(stop, isBusy))
        StandAndRetry();
    else if (targetLayer == WaypointLayer::castle)
        SetSpeedFactor(recruitSpeedFactor);
}

void CitizenController::SetSpeedFactor(float factor) {
    agent->speed = defaultSpeedAgent * factor;
}

Ref<InterestPoint> CitizenController::GetAvailableWaypoint(std::optional<PlaceKind> targetPlace) {
    const auto ask = [&]() -> Ref<InterestPoint> {
        const auto stop =
            The<WaypointSystem>().GetNextPoint(currentWaypointLayer, waypointNumber, targetPlace);
        return stop && !stop->isBusy ? stop : nullptr;
    };
    for (int tries = targetPlace ? triesForKindOfStop : triesForAnyStop; tries > 0; --tries)
        if (const auto stop = ask())
            return stop;
    // The number stays at 0 even if this last search fails too, so the next attempt starts from
    // the beginning of the route.
    waypointNumber = 0;
    return ask();
}

const CitizenController::PlaceAnimation* CitizenController::GetAnimationConfig(PlaceKind kind) const {
    return FindBy(animations, &PlaceAnimation::placeKind, kind);
}

bool CitizenController::WalkTo(const Ref<InterestPoint>& stop, bool takeIt) {
    const Vec3 place = stop->GetNode().Position();
    const auto spot = NavSurface::Nearest(place, stopReach);
    // Checked before anything changes: on false, the citizen still has his old stop and his
    // running routine.
    if (!spot) {
        Console::Warning("Target not found on NavMesh: ({:.2f}, {:.2f}, {:.2f})", place.x, place.y, place.z);
        return false;
    }
    // The old stop must be given up before the new one is taken. If both are the same stop, the
    // other order would clear the mark just set.
    LeaveStop();
    currentTarget = stop;
    stop->isBusy = holdsTarget = takeIt;
    Trigger("Walk", "Idle");
    agent->SetDestination(spot->point);
    return true;
}

void CitizenController::LeaveStop() {
    StopRoutines();
    staySound.Stop();
    // The stop is freed only by the citizen who took it, and this has to happen before
    // currentTarget is cleared.
    if (std::exchange(holdsTarget, false) && currentTarget)
        currentTarget->isBusy = false;
    currentTarget = nullptr;
    processingWaypoint = turningToPoint = false;
    agent->ResetPath();
    agent->isStopped = false;
    ShowFigure();
}

void CitizenController::Trigger(std::string_view trigger, std::string_view instead) {
    if (!animator)
        return;
    animator->SetFloat("Variant", VariantValue);
    // A trigger that the animator has not used yet would otherwise fire later and undo the new
    // one.
    animator->ResetTrigger(instead);
    animator->SetTrigger(trigger);
}

/// Answers whether he now faces that way.
bool CitizenController::TurnTo(Vec3 direction, float degreesPerSecond) {
    // The height is dropped so that he stays upright on a slope.
    const Quat from = GetNode().Rotation(), to = Math::LookRotation({direction.x, 0, direction.z});
    if (Math::Angle(from, to) < 0.5f)
        return true;
    GetNode().SetRotation(Math::RotateTowards(from, to, degreesPerSecond * The<Clock>().Delta()));
    return false;
}

void CitizenController::Arrive() {
    processingWaypoint = true;
    turningToPoint = currentTarget->usePointDirection;
    agent->ResetPath();
    // Emptied before the call, so that a callback set during it survives for the next arrival.
    if (const auto callback = std::exchange(citizenArrivedCallback, {})) {
        const bool handedOver = std::exchange(isRecruiting, false);
        callback(*this);
        // If the callback sent him elsewhere, LeaveStop has cleared processingWaypoint. This stop
        // is then no longer the target, and what follows must not run.
        if (handedOver || !processingWaypoint)
            return;
    }

    const auto* animation = GetAnimationConfig(currentTarget->placeKind);
    if (!animator || !animation || animation->triggerName.empty()) {
        Run(HiddenStay());
        return;
    }
    Trigger(animation->triggerName, "Walk");
    // Must follow Trigger, which writes the carrying pose into the same parameter.
    animator->SetFloat("Variant", animation->variant);
    staySound = SoundPlayer::PlaySound(animation->nameItemSound, GetNode().Position());
    // The stay varies by 30 percent around the mean: the default 11 seconds of "Idle" become 7.7
    // to 14.3. Without any mean it is exactly one second.
    const float mean = animation->timeDuration > 0        ? animation->timeDuration
                       : animation->triggerName == "Idle" ? timeSecondsIdle
                                                          : 0;
    Run(Stay(mean > 0 ? mean * The<Random>().Range(0.7f, 1.3f) : 1));
}

void CitizenController::ShowFigure() {
    if (!std::exchange(indoors, false) || !renderUnit)
        return;
    renderUnit->SetActive(true);
    // A shrinking that still runs would hide the figure when it ends, so it is stopped before the
    // growing starts.
    Tween::KillAllOf(*renderUnit);
    Tween::Scale(renderUnit, Math::one, doorSeconds).Eased(Ease::BackOut);
}

void CitizenController::StandAndRetry() {
    // Comes before Run, since it stops the routines and would take the new Retry with them.
    LeaveStop();
    Trigger("Idle", "Walk");
    Run(Retry());
}

Routine CitizenController::Retry() {
    co_await GameSeconds(retrySeconds);
    GoToNextWaypoint();
}

Routine CitizenController::Stay(float seconds) {
    co_await GameSeconds(seconds);
    // Others may take the stop from now on, while he still stands there. With holdsTarget cleared,
    // the later LeaveStop does not wipe out the mark of a successor.
    if (std::exchange(holdsTarget, false) && currentTarget)
        currentTarget->isBusy = false;
    if (!GetAvailableWaypoint())
        co_await GameSeconds(1);
    co_await Until([this] { return !isPaused; });
    UpdateWaypointNumber();
    GoToNextWaypoint();
}

Routine CitizenController::HiddenStay() {
    // Tells ShowFigure to bring him out at the next LeaveStop. Unlike in Stay, the stop remains
    // taken until then.
    indoors = true;
    if (renderUnit)
        Tween::Scale(renderUnit, Math::zero, doorSeconds).Eased(Ease::BackIn).OnComplete(*this, [this] {
            renderUnit->SetActive(false);
        });
    co_await GameSeconds(hideDuration);
    co_await Until([this] { return !isPaused; });
    UpdateWaypointNumber();
    GoToNextWaypoint();
}
