/*
 * Gives access to the two tables of part rules and brings the slots of a fleet in line with the
 * current one. The older table is only handed out; filling and lowering slots go by the newer.
 */
#include "naval/ships/growth/PartShipUtils.h"

#include "engine/data/DataTable.h"

namespace Tessaron {

namespace {

const DataTable<PartRules> partRules("tables/ship-upgrades.json", PartRules::Check);
const DataTable<PartRules> oldPartRules("tables/ship-upgrades-old.json", PartRules::Check);

} // namespace

const PartRules& PartShipUtils::Instance() {
    return *partRules;
}

const PartRules& PartShipUtilsOld::Instance() {
    return *oldPartRules;
}

void PartShipUtils::LowerToLastRanks(GroupUnitInfo::Unit& unit) {
    // Slots that the unit lacks are skipped, not created.
    for (const char* tag : {"speed", "rotate", "defence", "captured", "attack"})
        if (auto* slot = unit.GetSlot(tag))
            slot->currentRank = std::min(slot->currentRank, partRules->MaxRankForSlot(tag));
}

void PartShipUtils::CheckSlots(GroupUnitInfo& units, int expPlayer) {
    const GroupUnitInfo::Slot start{.currentRank = partRules->StartRank(expPlayer)};
    for (auto& unit : units.Units) {
        // A missing speed slot stands for a unit without any; all five are then overwritten. Only
        // defence and attack get the start rank.
        if (!unit.speed) {
            unit.speed = unit.rotate = unit.capture = GroupUnitInfo::Slot();
            unit.defence = unit.attackSide = start;
        }
        // New slots pass through here too, so a start rank cannot exceed the last rank either.
        LowerToLastRanks(unit);
    }
}

} // namespace Tessaron
