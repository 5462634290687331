#pragma once

#include "battle/sides/cards/UnitOrders.h"

namespace Tessaron {

using PriceShip = PriceUnits;
/// An order to launch a ship. Only the x of its place counts.
using ShipBuid = TroopSpawnPlace;

} // namespace Tessaron
