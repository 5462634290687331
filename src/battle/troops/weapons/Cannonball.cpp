/*
 * Flies a shell as a coroutine on the game clock. Setup stores the numbers and StartForce the
 * launch direction and aim, from which GetOffset works out each step. Move looks ahead from the
 * first pass on, holds the target it finds, and strikes only when the shell has covered the way to
 * it. A flight without a strike ends by distance or height and tells the model so before PutAway.
 */
#include "battle/troops/weapons/Cannonball.h"

void Cannonball::Setup(const CannonballData& given, const Ref<Node>& muzzle) {
    data = given;
    LayOn(muzzle);
}

void Cannonball::StartForce(int idSource, Vec3 pos, Vec3 directionPoint, float startPowerForce, Vec3 to,
                            const std::optional<DamagePerk>& damagePerk) {
    forceDir = LeaveFrom(pos, directionPoint);
    distToTarget = glm::distance(pos, to);
    // A shell cannot be steered sideways: of the target it takes only the distance and the height.
    toTarget = pos + Math::Normalized({forceDir.x, to.y, forceDir.z}) * distToTarget;
    moveTask = StartTask(Move(idSource, startPowerForce, damagePerk));
}

Vec3 Cannonball::GetOffset(Vec3 dir, float timeSec, float power, float share) const {
    if (!data.isGravity)
        return dir * timeSec * power;
    // The vector to toTarget keeps its full length in the blend: 40 units off, with the curve at
    // 0.5, it adds 20 units of pull, so it soon outweighs forceDir. Normalising afterwards keeps
    // the speed free of that. The position is read from the node, so the node must still exist.
    const Vec3 heading = share < steeredShare ? Math::Lerp(forceDir, toTarget - Transform()->Position(),
                                                           data.curveGravity.Evaluate(share))
                                              : Bent(dir, data.gravity, timeSec);
    return Math::Normalized(heading) * timeSec * power;
}

Routine Cannonball::Move(int idSource, float speed, std::optional<DamagePerk> damagePerk) {
    constexpr float lookAheadSpeed = 1.2f;
    const auto gameTime = [] { return The<Clock>().Now(Clock::Kind::Game); };

    std::optional<StrikeTarget> target;
    float flown = 0, strikesAt = 0; // Both ways count over the ground only.
    // Starting with a full interval makes the first pass look at once, before the shell has moved.
    float sinceLastLook = data.timeIntervalRaycast;
    double lastStep = gameTime();
    while (const auto node = Transform()) {
        const auto seconds = static_cast<float>(gameTime() - std::exchange(lastStep, gameTime()));
        // A target at the very muzzle counts as reached, which avoids a division by zero and
        // leaves a curved flight to gravity.
        const float share = distToTarget > 0 ? flown / distToTarget : 1;
        const Vec3 from = node->Position(), facing = node->Forward();

        // The receiver can vanish while the shell is still on its way; dropping the target lets a
        // later look find another.
        if (target && !target->receiver)
            target.reset();
        if ((sinceLastLook += seconds) >= data.timeIntervalRaycast) {
            const Vec3 ahead =
                GetOffset(facing, std::exchange(sinceLastLook, 0.f), speed * lookAheadSpeed, share);
            // A held target is not replaced. One found 4 units ahead when flown is 10 sets
            // strikesAt to 14, and the blow lands on the first step that reaches this.
            if (!target && (target = StrikeTarget::Along({from, ahead}, 2 * glm::length(ahead), {}, idSource,
                                                         StrikeTarget::Nameless::Struck)))
                strikesAt = flown + glm::distance(from, target->point);
        }

        // When no game time has passed, neither flown nor the model is touched.
        if (const Vec3 step = GetOffset(facing, seconds, speed, share); !Math::Same(step, Math::zero)) {
            flown += std::hypot(step.x, step.z);
            render.FlyTo(from + step, flown, distToTarget);
        }

        if (target && flown >= strikesAt) {
            target->Strike({.idEntityDamager = idSource,
                            .mass = data.mass,
                            .speed = speed,
                            .direction = facing,
                            .materialObject1 = data.material},
                           damagePerk);
            break;
        }
        // One that ends in a dive makes no more way over the ground.
        if (flown > data.maxDistanceFly || std::abs(from.y - toTarget.y) > data.maxDistanceFly) {
            node->SendMessage(missMessage);
            break;
        }
        co_await NextFrame();
    }
    PutAway();
}
