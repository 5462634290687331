/*
 * Keeps a list of friendly ships in reach and works through it in rounds of about a second. `Mend`
 * picks the targets, heals and shields them at each tick, and redraws the beams each frame between
 * ticks. Ships that leave the registry drop out of the list through a subscription that lasts from
 * `Activate` to `Deactivate`.
 */
#include "naval/ships/arms/Repairer.h"

#include "foundation/registry/ObjectCollect.h"
#include "naval/ships/ViewBattlefield.h"

namespace Tessaron {

bool Repairer::CanRepair(const Ref<IShip>& ship) const {
    return ship && glm::distance(ship->Transform()->Position(), viewPoint->Position()) < data.maxDistRepair;
}

void Repairer::Activate(Side side) {
    repairing = StartTask(Mend(side));
    The<ObjectCollect>().onUnregistry.Replace(*this, [this](Tracked& object) { RemoveRepairShip(object); });
    render.ShowRepairZone();
}

void Repairer::Deactivate() {
    repairing.reset();
    The<ObjectCollect>().onUnregistry.RemoveAllOf(*this);
    render.Destroy();
}

void Repairer::RemoveRepairShip(const Tracked& object) {
    if (const auto* ship = As<IShip>(&object)) {
        render.HideRepairShip(ship->ID());
        std::erase(targets, ship);
    }
}

void Repairer::PickTargets(Side side) {
    targets.clear();
    for (const auto& ship : ViewBattlefield::Ships(side)) {
        if (ship->ID() == id || ship->Kind() == ShipKind::remtoksmall)
            continue;
        if (CanRepair(ship)) {
            render.ShowRepairShip(ship->ID(), ship->Transform()->Position(), viewPoint->Position());
            targets.push_back(ship);
        } else {
            render.HideRepairShip(ship->ID());
        }
    }
}

void Repairer::DrawBeams() const {
    for (const auto& ship : targets)
        if (ship)
            render.UpdateRepair(ship->ID(), ship->Transform()->Position(), viewPoint->Position());
}

Routine Repairer::Mend(Side side) {
    // An interval of 0.25 gives 4 ticks; 0.3 gives 3, thus a round of 0.9 seconds. An interval of
    // zero divides to infinity and gives no ticks.
    const int ticks = std::isfinite(1 / data.interval) ? Math::RoundToInt(1 / data.interval) : 0;
    const auto& clock = The<Clock>();
    for (;;) {
        PickTargets(side);
        if (targets.empty()) {
            co_await GameSeconds(1);
            continue;
        }
        for (int tick = 0; tick < ticks; ++tick) {
            // Walks a copy, because a ship that leaves the registry meanwhile is erased from
            // `targets`, which would upset a loop over the list itself.
            for (const auto& ship : std::vector(targets)) {
                if (ship) {
                    ship->Repair(data.amount);
                    ship->Shield();
                }
            }
            for (const double next = clock.Now(Clock::Kind::Game) + data.interval;
                 !clock.Reached(Clock::Kind::Game, next);) {
                DrawBeams();
                co_await NextFrame();
            }
        }
        // Yields even after a round without ticks, as the loop would otherwise never hand back
        // control.
        co_await NextFrame();
    }
}

} // namespace Tessaron
