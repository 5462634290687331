/*
 * Gives the bar of units cards for ships, and sorts them by group before the bar is shown.
 */
#include "naval/ships/bar/ShipsBuilderRender.h"

#include "naval/ships/bar/SlotShipRender.h"

namespace Tessaron {

Owned<SlotUnitRender> ShipsBuilderRender::MakeSlot(Ref<Node> card, TroopCardKind look, float price,
                                                   float zPosSpawn) const {
    return Make<SlotShipRender>(std::move(card), std::move(look), price, zPosSpawn);
}

void ShipsBuilderRender::Show() {
    // Each light card goes in front of the one moved before it, so light ones end up reversed
    // while heavy ones keep their order: cards A, B, C, D of groups 1, 2, 1, 3 become C, A, B, D.
    for (const auto& slot : Slots()) {
        const int group = ShipKind::Of(slot->KindData().tag).group;
        if (group == 1)
            slot->Transform()->SetAsFirstSibling();
        else if (group == 3)
            slot->Transform()->SetAsLastSibling();
    }
    UnitsBuilderRender::Show();
}

} // namespace Tessaron
