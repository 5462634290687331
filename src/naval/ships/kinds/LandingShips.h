#pragma once

#include "naval/ships/BaseShip.h"

// The unarmed kinds that make straight for the enemy's island and take it.
namespace Tessaron {

/// Runs right up to the shore.
class ShipOccupation final : public BaseShip {
public:
    ShipOccupation(std::string kind, const Ref<Node>& model, const ShipOccupationData& data, Side side);
};

/// Slow, and hard to sink.
class ShipIronclad final : public BaseShip {
public:
    ShipIronclad(std::string kind, const Ref<Node>& model, const IroncladData& data, Side side);
};

} // namespace Tessaron
