#pragma once

#include "naval/ships/BaseShip.h"

namespace Tessaron {

/// Hooks an enemy with its harpoons, and sends its crew over until that ship changes sides.
class ShipBoarding final : public BaseShip {
public:
    ShipBoarding(std::string kind, const Ref<Node>& model, const ShipBoardingData& data, Side side);

    /// The shared components, and the boarding crew. That comes after the plain one, which is the one that
    /// defends the ship.
    void SetupBoarding(Side side);

private:
    BoardingCrewData boarders;
};

} // namespace Tessaron
