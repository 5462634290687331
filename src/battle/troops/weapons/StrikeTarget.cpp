/*
 * Finds what an attack hits and delivers the blow. Along first asks EnemyAtStart about colliders
 * around the start of the ray, then goes through the hits along it; Strike completes the impact
 * with the point and normal found and raises it on the receiver.
 */
#include "battle/troops/weapons/StrikeTarget.h"

#include "battle/UnitContracts.h"
#include "engine/core/Random.h"
#include "engine/physics/Physics.h"
#include "foundation/impact/PartObject.h"

namespace {

// A ray does not report the colliders that hold its start.
std::optional<StrikeTarget> EnemyAtStart(const Ray& ray, LayerMask layers, int idSource) {
    for (const auto& collider : The<Physics>().Overlap(ray.origin, 1e-3f, layers)) {
        const auto part = collider->GetNode().Get<PartObject>();
        const auto receiver = collider->GetNode().Get<ReceiveImpact>();
        const auto owner = part && receiver ? part->Owner.As<ISide>() : nullptr;
        const auto striker = owner ? FindUnit(idSource).As<ISide>() : nullptr;
        // Both sides must be known and differ, so a friend standing at the muzzle does not stop
        // the shot. No surface was hit here, so the normal simply faces back along the ray.
        if (striker && striker->GetSide() != owner->GetSide())
            return StrikeTarget{receiver, ray.origin, -Math::Normalized(ray.direction)};
    }
    return {};
}

} // namespace

std::optional<StrikeTarget> StrikeTarget::Along(const Ray& ray, float reach, LayerMask layers, int idSource,
                                                Nameless nameless) {
    if (auto enemy = EnemyAtStart(ray, layers, idSource))
        return enemy;
    for (const auto& hit : The<Physics>().RayAll(ray.origin, ray.direction, reach, layers)) {
        const auto part = hit.GetNode().Get<PartObject>();
        const auto receiver = hit.GetNode().Get<ReceiveImpact>();
        if (!part || !receiver)
            continue;
        const auto owner = part->Owner.As<IIntID>();
        // Only ids are compared here, not sides: for striker 7 a part of unit 7 is passed through,
        // while one of unit 9 is hit even if it is a friend.
        if (owner ? owner->ID() != idSource : nameless == Nameless::Struck)
            return StrikeTarget{receiver, hit.point, hit.normal};
    }
    return {};
}

void StrikeTarget::Strike(ImpactData impact, const std::optional<DamagePerk>& perk) const {
    // A mass of 100 becomes 90 to 110 before the perk sees it. The impact is a copy, so the
    // caller's stays as it was.
    impact.mass *= The<Random>().Range(0.9f, 1.1f);
    if (perk)
        impact.mass = perk->GetDamage(impact.mass);
    impact.pointWorldCollision = point;
    impact.normalWorldCollision = normal;
    // A target may be held for some frames before the strike, and its receiver may be gone by
    // then.
    if (receiver)
        receiver->onImpact.Raise(impact);
}
