#pragma once

#include "battle/sides/cards/UnitsBuilderRender.h"
#include "player/ShipKind.h"

namespace Tessaron {

using ShipsBuilderRenderSettings = TroopsBuilderRenderSettings;

/// The bar of the sea battle: light ships stand at the left, heavy ones at the right.
class ShipsBuilderRender final : public UnitsBuilderRender {
public:
    ShipsBuilderRender(const Ref<Node>& bar, Bounds spawnArea)
        : UnitsBuilderRender(bar, spawnArea, ShipKind::All()) {}

    void Show() override;

private:
    Owned<SlotUnitRender> MakeSlot(Ref<Node> card, TroopCardKind look, float price,
                                   float zPosSpawn) const override;
};

} // namespace Tessaron
