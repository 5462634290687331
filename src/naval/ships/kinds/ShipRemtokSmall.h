#pragma once

#include "naval/ships/BaseShip.h"

namespace Tessaron {

/// The repair ship: it follows a friend and mends all round it.
class ShipRemtokSmall final : public BaseShip {
public:
    ShipRemtokSmall(std::string kind, const Ref<Node>& model, const ShipRemtokSmallData& data, Side side);

private:
    void MakeFor(float speed, Vec3 target);
    void OnSteer(bool canMove, Vec3 nextPoint) override;
};

} // namespace Tessaron
