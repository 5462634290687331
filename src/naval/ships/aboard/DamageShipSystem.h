#pragma once

#include "battle/troops/damage/DamageWarriorSystem.h"
#include "naval/ships/IShip.h"
#include "naval/ships/views/ShipRender.h"

namespace Tessaron {

/// Turns the hits on a ship into lost health and fire. It has no armour, and only a registered ship can be a
/// friend: islands, blasts and the towers of a linkor hurt everybody.
class DamageShipSystem final : public DamageWarriorSystem {
public:
    DamageShipSystem(const Ref<ShipRender>& render, Ref<Health> health, const FireData& data,
                     const ISide& side, bool friendlyFire)
        : DamageWarriorSystem(*render->Transform(), std::move(health), data, side, {}, friendlyFire) {
        onArson.Add(*render, [render] { render->Arson(); });
        onPutout.Add(*render, [render] { render->Putout(); });
    }

private:
    Ref<ISide> FindStriker(int id) const override { return FindShip(id); }
};

} // namespace Tessaron
