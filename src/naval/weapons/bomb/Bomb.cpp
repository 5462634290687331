/*
 * Carries out a bomb's blast and its flight. The blast picks its victims at once, waits briefly
 * and then strikes them frame by frame; the flight moves the model step by step and looks ahead
 * with rays for something to hit. Both end in `Release`, which hands the bomb to whoever listens
 * to `onRelease`. If nobody does, a flown bomb is destroyed.
 */
#include "naval/weapons/bomb/Bomb.h"

#include "battle/troops/weapons/StrikeTarget.h"
#include "engine/physics/Physics.h"
#include "foundation/registry/ObjectCollect.h"
#include "foundation/sound/SoundPlayer.h"

namespace Tessaron {

void Bomb::StartExplosion() {
    render->ShowExplosion();
    explosionTask = StartTask(ExplosionUpdate());
}

Routine Bomb::ExplosionUpdate() {
    constexpr double secondsToStrike = 0.2;
    const auto model = render->Transform();
    // Chosen before the pause: a target that leaves the radius meanwhile is still struck, and one
    // that enters is not. The distance must be below the radius, so with a radius of 5 a target at
    // exactly 5 is spared.
    const auto victims = ObjectCollect::Gets<ITransform>([&](ITransform& object) {
        return object.Transform() && filterDamage(*Ref(&object).Body()) &&
               glm::distance(object.Transform()->Position(), model->Position()) < data.radius;
    });
    co_await GameSeconds(secondsToStrike);

    for (const auto& victim : victims) {
        // A victim may have gone during the pause or in the frames since.
        if (!victim || !victim->Transform())
            continue;
        Blast(*victim->Transform());
        co_await NextFrame();
    }
    // Once handed back, the bomb is the listener's to use again, so the routine stops here.
    if (Release())
        co_return;
    co_await NextFrame();
    SoundPlayer::PlaySound("ship_detonation");
}

// The blow points from the bomb to the victim, with the same mass and speed at any distance. A
// victim with no `ReceiveImpact` on it or below it feels nothing.
void Bomb::Blast(const Node& victim) const {
    constexpr float speedOfBlast = 15;
    const Vec3 way = victim.Position() - render->Transform()->Position();
    ImpactData impact{.idEntityDamager = IDSource,
                      .mass = data.mass,
                      .speed = speedOfBlast,
                      .direction = way,
                      .materialObject1 = data.material,
                      .pointWorldCollision = victim.Position(),
                      .normalWorldCollision = -way};
    if (const auto receiver = victim.GetInChildren<ReceiveImpact>())
        receiver->onImpact.Raise(impact);
}

bool Bomb::Release() {
    if (!onRelease.Any() || !render->Transform())
        return false;
    // Hidden before the event, because a listener may show the bomb again at once.
    render->Hide();
    onRelease.Raise();
    return true;
}

// With direction (0, 0, 1), power 10, gravity (0, -10, 0), a curve value of 0.5 and 0.1 seconds,
// the offset is (0, -0.5, 1).
Vec3 Bomb::GetOffset(Vec3 dir, float timeSec, float power, float distFly) const {
    return (dir * power + data.gravity * data.curveGravity.Evaluate(distFly)) * timeSec;
}

Routine Bomb::Move(float startPowerForce) {
    const auto model = render->Transform();
    StrikeTarget obstacle;
    // Starting at a full interval makes the very first frame look ahead.
    float flown = 0, strikesAt = 0, sinceLastLook = data.timeIntervalRaycast;
    while (model) {
        const float seconds = The<Clock>().Delta();
        const Vec3 from = model->Position();
        if (sinceLastLook >= data.timeIntervalRaycast) {
            sinceLastLook = 0;
            // Turning the model towards its place 1.5 intervals ahead bends the path, since the
            // next steps follow its new forward direction.
            model->LookAt(
                from + GetOffset(model->Forward(), 1.5f * data.timeIntervalRaycast, startPowerForce, flown));
            if (const auto hit = The<Physics>().Ray(from, model->Forward())) {
                obstacle = {hit->GetNode().Get<ReceiveImpact>(), hit->point, hit->normal};
                // A hit 6 ahead after 20 flown is due at 26. The blow waits until the bomb has
                // covered that way.
                strikesAt = flown + hit->distance;
            }
        }
        const Vec3 step = GetOffset(model->Forward(), seconds, startPowerForce, flown);
        flown += glm::length(step);
        sinceLastLook += seconds;
        render->MoveTo(from + step);

        // An object without a receiver does not stop the bomb. This comes before the distance
        // limit, so a blow due in the last step still lands.
        if (obstacle.receiver && flown >= strikesAt) {
            obstacle.Strike({.mass = data.mass,
                             .speed = seconds > 0 ? glm::length(step) / seconds : 0,
                             .direction = model->Forward(),
                             .materialObject1 = data.material},
                            {});
            break;
        }
        if (flown > data.maxDistanceFly)
            break;
        co_await NextFrame();
    }
    if (!Release())
        Destroy();
}

void Bomb::Destroy() {
    // The blast's routine uses the model, so it is stopped before the model goes.
    explosionTask.reset();
    render->Destroy();
}

} // namespace Tessaron
