#pragma once

#include "naval/ships/bar/ShipOrders.h"
#include "naval/ships/factory/SourceShipsData.h"
#include "naval/weapons/cannons/ColonyCannonData.h"

namespace Tessaron {

/// The numbers of `data/kinds/ships` and `tables/ships.json`, before any upgrade.
struct ShipTable {
    SourceShipsData ships;
    std::vector<PriceShip> priceShips;
    ColonyCannonData cannon1; ///< The weakest island cannon.

    static const ShipTable& Standard();
};

} // namespace Tessaron
