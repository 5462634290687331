/*
 * Carries out a figure's orders as routines, one at a time. RunMove, RunAttack and RunCameback go
 * through Begin, which stops the running routine, shows the figure and starts the next; Move and
 * Cameback end by putting it to rest and raising their events. `errand` tells OnDisable what was
 * cut short, so it has to be None before the figure is switched off on purpose.
 */
#include "lobby/hexmap/views/HexSoldier.h"

#include "engine/animation/Animator.h"
#include "engine/scene/Templates.h"
#include "engine/time/Waits.h"
#include "foundation/sound/SoundPlayer.h"
#include "lobby/hexmap/views/OverTime.h"

namespace Orvik::Hexmap {

namespace {

/// The share of the way to the enemy's cell at which a figure stops and fights.
constexpr float shareToTheFront = 0.45f;
constexpr float leastSecondsBetweenBlows = 0.6f, mostSecondsBetweenBlows = 1.3f;
constexpr double secondsOfFalling = 1.4;

/// Seventy figures would otherwise start the same sound seventy times.
void PlayUnlessPlaying(const std::string& sound) {
    if (!SoundPlayer::IsSoundPlaying(sound))
        SoundPlayer::PlaySound(sound);
}

} // namespace

Vec3 FigureChance::RandomInsideCircleWorld(float radius) {
    const Vec2 point = InsideUnitCircle() * radius;
    return {point.x, 0, point.y};
}

COMPONENT(HexSoldier, soldierStartSound, soldierFightingSound, soldierFinishSound, scatterRadius, figure)

void HexSoldier::OnDisable() {
    // A figure switched off on its way jumps to where its errand would have led. `errand` is
    // emptied before the events are raised, so what a listener orders then is not wiped out.
    const auto ended = std::exchange(errand, Errand::None);
    if (ended == Errand::None)
        return;
    GetNode().SetPosition(ended == Errand::Move ? endPos : ended == Errand::Attack ? halfPos : startPos);
    if (ended == Errand::Move)
        OnMoveComplete.Raise(*this);
    else if (ended == Errand::Cameback)
        OnCambackComplete.Raise(*this);
}

void HexSoldier::RestAt(Vec3 place) {
    // Cleared first: SetActive(false) leads to OnDisable, which would otherwise raise the event
    // that Move or Cameback raises right after.
    errand = Errand::None;
    startPos = halfPos = place;
    GetNode().SetActive(false);
    GetNode().SetPosition(place);
}

void HexSoldier::RunMove(std::vector<Vec3> path, Vec3 targetPos, float duration) {
    endPos = targetPos;
    Begin(Errand::Move, Move(std::move(path), duration));
}

void HexSoldier::RunAttack(Vec3 targetCell, float duration) {
    // Measured from home, not from where it stands, so the same target gives the same halfPos
    // again, and Attack then skips the run. With cells 10 apart it stops 4.5 from home, and an
    // enemy coming from there at 5.5.
    halfPos = Math::Lerp(startPos, targetCell, shareToTheFront);
    Begin(Errand::Attack, Attack(duration / 2));
}

void HexSoldier::RunCameback(float duration) {
    Begin(Errand::Cameback, Cameback(duration / 2));
}

void HexSoldier::Fall() {
    errand = Errand::None;
    if (!IsLive())
        return GetNode().Destroy();
    StopRoutines();
    Pose("die");
    GetNode().DestroyIn(secondsOfFalling);
    OnCambackComplete.Clear();
}

void HexSoldier::Begin(Errand next, Routine routine) {
    StopRoutines();
    if (!body && figure)
        body = Instantiate(figure, GetNode());
    GetNode().SetActive(true);
    errand = next;
    Pose("walk");
    Run(std::move(routine));
}

Routine HexSoldier::Move(std::vector<Vec3> path, float duration) {
    // The stretch from the last waypoint to endPos counts for the pace alone. From 0 over a
    // waypoint at 4 to an endPos at 10, in 5 seconds: the leg to 4 takes 5 * 4 / 10 = 2 seconds,
    // and there the figure stops.
    Vec3 from = GetNode().Position();
    float length = glm::distance(path.empty() ? from : path.back(), endPos);
    for (Vec3 before = from; const Vec3 waypoint : path)
        length += glm::distance(std::exchange(before, waypoint), waypoint);
    if (path.empty())
        path.push_back(endPos);

    for (const Vec3 waypoint : path) {
        const float share = length > 0 ? glm::distance(std::exchange(from, waypoint), waypoint) / length : 0;
        co_await WalkTo(waypoint + The<FigureChance>().RandomInsideCircleWorld(scatterRadius),
                        duration * share);
    }
    PlayUnlessPlaying(soldierFinishSound);
    // It rests before it reports: a listener may send it on, and a later RestAt would hide it
    // again.
    RestAt(GetNode().Position());
    OnMoveComplete.Raise(*this);
}

Routine HexSoldier::Attack(float seconds) {
    if (!Math::Same(GetNode().Position(), halfPos)) {
        PlayUnlessPlaying(soldierStartSound);
        co_await WalkTo(halfPos, seconds);
        PlayUnlessPlaying(soldierFightingSound);
    }
    while (true) {
        Pose("attack");
        co_await GameSeconds(The<FigureChance>().Range(leastSecondsBetweenBlows, mostSecondsBetweenBlows));
    }
}

Routine HexSoldier::Cameback(float seconds) {
    co_await WalkTo(startPos, seconds);
    PlayUnlessPlaying(soldierFinishSound);
    Rest();
    OnCambackComplete.Raise(*this);
}

Routine HexSoldier::WalkTo(Vec3 place, float seconds) {
    const Vec3 from = GetNode().Position();
    // A direction of zero length gives no rotation.
    if (!Math::Same(from, place))
        GetNode().SetRotation(Math::LookRotation(place - from));
    co_await OverTime(seconds, [&](float t) { GetNode().SetPosition(Math::Lerp(from, place, t)); });
}

void HexSoldier::Pose(std::string_view trigger) {
    if (const auto animator = body ? body->Get<Animator>() : nullptr)
        animator->SetTrigger(trigger);
}

} // namespace Orvik::Hexmap
