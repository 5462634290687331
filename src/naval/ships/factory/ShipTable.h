#pragma once

#include "naval/ships/bar/ShipOrders.h"
#include "naval/ships/factory/SourceShipsData.h"
#include "naval/weapons/cannons/ColonyCannonData.h"

namespace Tessaron {

/// The numbers of `tables/ships.json`, before any upgrade.
struct ShipTable {
    SourceShipsData ships;
    std::vector<PriceShip> priceShips;
    ColonyCannonData cannon1; ///< The weakest island cannon.

    static const ShipTable& Standard();

    FIELDS(ships, priceShips, cannon1)
};

} // namespace Tessaron
