#pragma once

#include "battle/sides/cards/SlotUnitRender.h"

namespace Tessaron {

using SlotShipSettings = SlotUnitsSettings;

/// The card of a ship, which rises on the player's beach as near to the drop as there is room.
class SlotShipRender final : public SlotUnitRender {
public:
    using SlotUnitRender::SlotUnitRender;

    void SetShip(Kind kind) { SetKind(std::move(kind)); }

private:
    std::optional<Vec3> FreePlaceFor(Vec3 ground) const override;
    void PlaceMarker(Node& marker, Vec3 ground) override;
    Bounds Beach() const;
    float WithinBeach(float x) const;
};

} // namespace Tessaron
