/*
 * Runs the ram as a task that looks ahead from the start points at a fixed interval and deals at
 * most one strike each time. `TargetAhead` filters what a ray meets. `Ram` remembers the receiver
 * it strikes, and the filter passes over that one until another has been struck or `Activate`
 * clears it.
 */
#include "naval/ships/arms/RamComponent.h"

#include "battle/UnitContracts.h"
#include "engine/physics/Physics.h"
#include "foundation/impact/PartObject.h"

namespace Tessaron {

void RamComponent::Activate(Side side) {
    obstacleImpactLast = {};
    ramming = StartTask(Ram(side));
}

std::optional<StrikeTarget> RamComponent::TargetAhead(const Node& point, Side side) const {
    for (const auto& hit :
         The<Physics>().RayAll(point.Position(), point.Forward(), data.distance, LayerMask::Of("Default"))) {
        const auto part = hit.GetNode().Get<PartObject>();
        const auto named = part ? part->Owner.As<IIntID>() : nullptr;
        // Passes over parts whose owner has no id, and the ship's own parts, which the ray can
        // meet too.
        if (!named || named->ID() == idSource)
            continue;
        if (const auto sided = part->Owner.As<ISide>(); !data.friendFire && sided && sided->GetSide() == side)
            continue;
        // A ray that meets A and B strikes them in turn, beat by beat; with A alone it strikes
        // once.
        if (const auto receiver = hit.GetNode().Get<ReceiveImpact>();
            receiver && receiver != obstacleImpactLast)
            return StrikeTarget{receiver, hit.point, hit.normal};
    }
    return {};
}

Routine RamComponent::Ram(Side side) {
    constexpr float speedOfStrike = 10;
    for (;;) {
        for (const auto& point : startPoints) {
            if (const auto target = point ? TargetAhead(*point, side) : std::nullopt) {
                obstacleImpactLast = target->receiver;
                target->Strike({.idEntityDamager = idSource,
                                .mass = data.mass,
                                .speed = speedOfStrike,
                                .direction = point->Forward(),
                                .materialObject1 = data.material},
                               {});
                // One strike ends the beat, so the points further down the list are not tried.
                break;
            }
        }
        co_await RealSeconds(data.timeIntervalRaycast);
    }
}

} // namespace Tessaron
