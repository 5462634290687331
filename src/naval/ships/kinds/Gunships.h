#pragma once

#include "naval/ships/BaseShip.h"

// The kinds that sail under a `CapitanShun`, fight on their way and take the colony at its end.
namespace Tessaron {

/// The shun and the frig: they stop beside an enemy for their broadsides. The frig sails on along the shore
/// that it takes.
class Ship final : public BaseShip {
public:
    Ship(const std::string& kind, const Ref<Node>& model, const ShipData& data, Side side);
};

/// Fast, and stops for no ship.
class ShipCorvette final : public BaseShip {
public:
    ShipCorvette(std::string kind, const Ref<Node>& model, const CorvetteData& data, Side side);
};

/// Sets the ships that it passes on fire.
class ShipPyro final : public BaseShip {
public:
    ShipPyro(const std::string& kind, const Ref<Node>& model, const ShipPyroData& data, Side side);
};

/// Stands off and throws its shells from afar. The model has to have the tower that the record names.
class ShipMortar final : public BaseShip {
public:
    ShipMortar(std::string kind, const Ref<Node>& model, const MortarData& data, Side side);
};

/// Large and unarmed.
class ShipAerocarrier final : public BaseShip {
public:
    ShipAerocarrier(std::string kind, const Ref<Node>& model, const AerocarrierData& data, Side side);
};

} // namespace Tessaron
