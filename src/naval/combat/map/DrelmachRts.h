#pragma once

#include "battle/CameraGodViewSettings.h"
#include "foundation/scene/SceneItems.h"
#include "naval/island/BazaData.h"
#include "naval/ships/bar/ShipOrders.h"

namespace Tessaron {

struct DrelmachModeData {
    std::vector<PriceShip> priceShips;
    BazaData bazaData;

    FIELDS(priceShips, bazaData)
};

struct DrelmachShipRts {
    FIELDS()
};

/// The strategy map's entry in the data of its scene. It stands on a node "Drelmach" below the registry.
class DrelmachRts : public EntityDataRts {
public:
    DrelmachModeData drelmachModeData;
    CameraGodViewSettings cameraSettings;

    void Fields(FieldVisitor& v) override;
};

} // namespace Tessaron
