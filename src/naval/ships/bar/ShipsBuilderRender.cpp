#include "naval/ships/bar/ShipsBuilderRender.h"

#include "engine/core/Find.h"
#include "naval/ships/ShipKind.h"
#include "naval/ships/bar/SlotShipRender.h"

namespace Tessaron {

Owned<SlotUnitRender> ShipsBuilderRender::MakeSlot(Ref<Node> card, TroopCardKind look, float price,
                                                   float zPosSpawn) const {
    return Make<SlotShipRender>(std::move(card), std::move(look), price, zPosSpawn);
}

void ShipsBuilderRender::Show() {
    using namespace ShipKind;
    constexpr std::array first{shun, occupier, corvette, ironclad}, last{frig, linkor, ram, mortar};
    for (const auto& slot : Slots()) {
        if (Holds(first, slot->KindData().tag))
            slot->Transform()->SetAsFirstSibling();
        else if (Holds(last, slot->KindData().tag))
            slot->Transform()->SetAsLastSibling();
    }
    UnitsBuilderRender::Show();
}

} // namespace Tessaron
