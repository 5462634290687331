#pragma once

#include "naval/ships/BaseShip.h"

namespace Tessaron {

class MasterTowers;

/// The heavy warship, whose towers turn to the enemy and fire already while it rises.
class ShipLinkor final : public BaseShip {
public:
    ShipLinkor(std::string kind, const Ref<Node>& model, const ShipLinkorData& data, Side side);

    /// How far its first tower points to its side's left: from 1, straight there, to -1. 0 without towers.
    float Direction01() const;

private:
    Ref<MasterTowers> masterTowers;
};

} // namespace Tessaron
