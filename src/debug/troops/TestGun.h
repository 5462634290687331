#pragma once

#include "battle/troops/guns/ShipCannon.h"

/// Mans the gun on its node, to fire at all that is not of its side.
class TestGun : public Component {
public:
    Side side = Side::First;
    ShipCannonData data;

    void Fields(FieldVisitor& v) override;
    void Start() override;

private:
    Owned<ShipCannon> gun;
};
