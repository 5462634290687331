/*
 * Polls the registered bonuses for one whose box overlaps that of the hull, and hands over at most
 * one per look.
 */
#include "naval/ships/aboard/CollectorBonus.h"

#include "battle/mode/pickups/BattleBonus.h"
#include "foundation/registry/ObjectCollect.h"

namespace Tessaron {

bool CollectorBonus::Touches(const BattleBonus& bonus) const {
    // A bonus without a collider touches nothing.
    const auto box = bonus.GetCollider();
    return box && box->WorldBounds().Intersects(collider->WorldBounds());
}

Routine CollectorBonus::Collect() {
    for (;;) {
        const auto bonus =
            ObjectCollect::Get<BattleBonus>([this](const BattleBonus& one) { return Touches(one); });
        // A touched bonus in another state is left alone and looked at again next time.
        if (bonus && bonus->CurrentState.Get() == BattleBonus::State::Life) {
            onPickup(*bonus);
            bonus->Take();
        }
        co_await GameSeconds(data.intervalWork);
    }
}

} // namespace Tessaron
