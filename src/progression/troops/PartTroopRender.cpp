/*
 * Narrows the dock to the parts that a troop kind's upgrades name.
 */
#include "progression/troops/PartTroopRender.h"

#include "player/TroopKind.h"

void PartTroopRender::VisiblePart(std::string_view kindTroop) {
    std::vector<std::string> parts;
    for (const auto& upgrade : TroopKind::Of(kindTroop).upgrades)
        parts.push_back(upgrade.part);
    ShowOnly(parts);
}
