/*
 * Flies an arrow or a stone as a coroutine, one step a frame. Setup must come first, as StartForce
 * already reads the data it stores; StartForce then fixes both directions and the distance, and
 * Move works from these until the flight ends in PutAway. GetOffset shapes the step as well as the
 * look ahead, so the ray follows the same rule as the flight.
 */
#include "battle/troops/weapons/Bullet.h"

namespace {

// With a distance of 30 it looks for targets once flown has passed 28, and goes on looking beyond
// the target, where the rest of the way turns negative.
constexpr float armedWithin = 2;
constexpr float overshoot = 1.2f;
constexpr float deepest = -0.8f;

} // namespace

void Bullet::Setup(const BulletData& given, const Ref<Node>& muzzle) {
    data = given;
    LayOn(muzzle);
}

void Bullet::StartForce(int idSource, Vec3 pos, Vec3 directionPoint, float startPowerForce, Vec3 to,
                        const std::optional<DamagePerk>& damagePerk) {
    forceDir = LeaveFrom(pos, directionPoint);
    const Vec3 way = to + data.offsetTarget - pos;
    distToTarget = glm::length(way);
    targetDir = Math::Normalized(way);
    moveTask = StartTask(Move(idSource, startPowerForce, damagePerk));
}

Vec3 Bullet::GetOffset(Vec3 dir, float timeSec, float power, float share) const {
    Vec3 heading = targetDir;
    // The curve steers only between the launch and 98% of the way. At share 0, and again on the
    // last stretch, the heading bends towards gravity instead.
    if (data.isGravity && 0 < share && share < steeredShare)
        heading = Math::Lerp(forceDir, targetDir, data.curveGravity.Evaluate(share));
    else if (data.isGravity)
        heading = Bent(dir, data.gravity, timeSec);
    return Math::Normalized(heading) * timeSec * power;
}

Routine Bullet::Move(int idSource, float speed, std::optional<DamagePerk> damagePerk) {
    float flown = 0, sinceLastLook = 0; // the way counts over the ground only
    while (const auto node = render.Transform()) {
        const float seconds = The<Clock>().Delta();
        // While the clock stands still the frame is skipped, so that no step or ray of zero length
        // is made.
        if (seconds <= 0) {
            co_await NextFrame();
            continue;
        }
        const float share = flown / distToTarget;
        const Vec3 from = node->Position(), facing = node->Forward();

        std::optional<StrikeTarget> target;
        // The time since the last look adds up only once the missile is armed, because the first
        // condition cuts off the second. At speed 20 and 0.1 s, ahead is 2 long and the ray
        // reaches 4.
        if (distToTarget - flown < armedWithin && (sinceLastLook += seconds) >= data.timeIntervalRaycast) {
            const Vec3 ahead = GetOffset(facing, std::exchange(sinceLastLook, 0.f), speed, share);
            target = StrikeTarget::Along({from, ahead}, 2 * glm::length(ahead), {}, idSource,
                                         StrikeTarget::Nameless::Struck);
        }

        const Vec3 step = GetOffset(facing, seconds, speed, share);
        flown += std::hypot(step.x, step.z);
        render.FlyTo(from + step, flown, distToTarget);

        if (target)
            target->Strike(Impact(idSource, facing, speed), damagePerk);
        // A miss ends the flight too: with a maxDistanceFly of 50, once flown passes 60, or at any
        // distance when the height drops below -0.8.
        if (target || flown > overshoot * data.maxDistanceFly || from.y + step.y < deepest)
            break;
        co_await NextFrame();
    }
    PutAway();
}

ImpactData Bullet::Impact(int idSource, Vec3 direction, float speed) const {
    return {.idEntityDamager = idSource,
            .mass = data.mass,
            .speed = speed,
            .direction = direction,
            .materialObject1 = data.material,
            .wallDamage = data.wallDamage};
}
