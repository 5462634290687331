#include "progression/troops/PartTroopRender.h"

#include "player/TroopKind.h"
#include "player/parts/PartTypes.h"

void PartTroopRender::VisiblePart(std::string_view kindTroop) {
    using namespace PartTypes;
    static constexpr std::array<std::array<const char*, 4>, TroopKind::all.size()> partsOfKinds{{
        {attack, defence, captured, armorMilitia},
        {attack, defence, captured, armorLegion},
        {attack, defence, speed, armorArcher},
        {attack, defence, captured, armorHorsesword},
        {attack, defence, captured, armorSpearmen},
        {attack, captured, reload, speed},
    }};
    const int index = TroopKind::IndexOf(kindTroop);
    if (index < 0)
        return UnvisiblePart();
    ShowOnly({partsOfKinds[index].begin(), partsOfKinds[index].end()});
}
