#pragma once

#include "engine/fields/Fields.h"
#include "naval/combat/packing/Numbered.h"

/// Fleets and the ships on sale, as the navy service tells of them.
namespace Tessaron::NavyData {

struct Ship {
    int ID = 0;
    float Health = 1; ///< A 0 is not packed, and so reads back as 1.

    FIELDS(ID, Health)
    static constexpr std::tuple numbered{Numbered{201, &Ship::ID}, Numbered{202, &Ship::Health}};
};

/// The ships of a fleet that were built after one shop ship.
struct ShipType {
    int IDShopShip = 0;
    int Quantity = 0;
    std::vector<Ship> Ships;

    /// Adds ships whose ids go on after the greatest, and counts all anew.
    void CreateShips(int count);
    void AddShip() { CreateShips(1); }

    FIELDS(IDShopShip, Quantity, Ships)
    static constexpr std::tuple numbered{Numbered{100, &ShipType::IDShopShip},
                                         Numbered{101, &ShipType::Quantity}, Numbered{102, &ShipType::Ships}};
};

struct NavyDataMessage {
    std::vector<ShipType> Ships;
    int FuelConsuption = 0;

    FIELDS(Ships, FuelConsuption)
};

struct ShopShip {
    int ID = 0;
    std::string Name, Dsc, DscTech;
    uint8_t RequireRank = 0;
    int Price = 0;
    std::string TypeMoney;
    int TimeBuild = 0;
    int FuelConsumption = 0;

    FIELDS(ID, Name, Dsc, DscTech, RequireRank, Price, TypeMoney, TimeBuild, FuelConsumption)
};

struct ShopShipsMessage {
    std::vector<ShopShip> Ships;

    FIELDS(Ships)
};

} // namespace Tessaron::NavyData
