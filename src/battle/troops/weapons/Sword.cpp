/*
 * Deals a blow at once along the forward direction of the striker's node, and raises onRelease 0.2
 * s later. SourceHandAttack owns the one Sword and hands it out for each blow, so StartForce
 * begins with Setup, which calls off a release still pending from the blow before.
 */
#include "battle/troops/weapons/Sword.h"

#include "battle/troops/weapons/StrikeTarget.h"

void Sword::Setup(int idSource, Vec3, Vec3) {
    IDSource = idSource;
    release.Cancel();
}

void Sword::StartForce(int idSource, Vec3 pos, Vec3 directionPoint, float, Vec3,
                       const std::optional<DamagePerk>& damagePerk) {
    Setup(idSource, pos, directionPoint);
    // The timer starts before the checks below, so the release comes even when there is no node or
    // nothing is hit.
    release = Timer::In(*this, 0.2, [this] {
        // Cancelled first, so that listeners to onRelease find the sword no longer active.
        release.Cancel();
        onRelease.Raise();
    });
    if (!point)
        return;

    const Ray ray{point->Position(), point->Forward()};
    const auto target = StrikeTarget::Along(ray, data.maxDistanceFly, LayerMask::Of("Default"), IDSource,
                                            StrikeTarget::Nameless::Spared);
    if (target)
        target->Strike({.idEntityDamager = IDSource,
                        .mass = data.damage,
                        .direction = ray.direction,
                        .materialObject1 = data.material,
                        .wallDamage = data.wallDamage,
                        .typeAttack = damagePerk ? damagePerk->data.typeDamage : uint8_t{0}},
                       damagePerk);
}

void SourceHandAttack::Force(const Ref<ICannonBullet>& bullet, Vec3 targetPos) {
    // The position, direction and force are mere fillers, since Sword takes its ray from its own
    // node.
    if (bullet)
        bullet->StartForce(idSource, Math::zero, Math::forward, 0, targetPos, damagePerk);
}
