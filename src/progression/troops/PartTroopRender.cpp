#include "progression/troops/PartTroopRender.h"

#include "player/TroopKind.h"
#include "player/parts/PartTypes.h"

void PartTroopRender::VisiblePart(std::string_view kindTroop) {
    using namespace PartTypes;
    static constexpr auto partsOfKinds = std::to_array<std::array<const char*, 4>>({
        {attack, defence, captured, armorMilitia},
        {attack, defence, captured, armorLegion},
        {attack, defence, speed, armorArcher},
        {attack, defence, captured, armorHorsesword},
        {attack, defence, captured, armorSpearmen},
        {attack, captured, reload, speed},
    });
    static_assert(partsOfKinds.size() == TroopKind::all.size(), "a row for each kind of troop");
    const int index = TroopKind::IndexOf(kindTroop);
    if (index < 0)
        return UnvisiblePart();
    ShowOnly({partsOfKinds[index].begin(), partsOfKinds[index].end()});
}
