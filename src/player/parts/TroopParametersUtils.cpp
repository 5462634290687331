/*
 * Applies the troops' table of part rules and decides which slots a kind of troop has. `Catalogue`
 * builds bare units from the troop kinds and lets `CheckSlots` add their slots at rank 0. An army
 * that already has slots can pass through `CheckSlots` as well, since existing ranks and parts
 * stay untouched.
 */
#include "player/parts/TroopParametersUtils.h"

#include "engine/data/DataTable.h"
#include "player/TroopKind.h"

namespace TroopParametersUtils {
namespace {

const DataTable<PartRules> rules("tables/troop-upgrades.json", PartRules::Check);

} // namespace

const PartRules& Instance() {
    return *rules;
}

std::vector<Unit> Catalogue() {
    GroupUnitInfo all;
    for (const auto& kind : TroopKind::All())
        all.Units.push_back({kind.id, kind.unlocksAt});
    CheckSlots(all);
    // A member of a local object is not moved on return by itself; without `std::move` the whole
    // list would be copied.
    return std::move(all.Units);
}

bool IsSlotActual(std::string_view troopID, std::string_view slotName) {
    return TroopKind::Of(troopID).IsUpgradedIn(slotName);
}

void CheckSlots(GroupUnitInfo& units) {
    for (auto& unit : units.Units)
        for (const auto& [name, slot] : unit.GetDictionary())
            if (!slot && IsSlotActual(unit.id, name))
                unit.SetSlot(name, GroupUnitInfo::Slot());
}

void RequirePart(const std::string& partID) {
    // The ID becomes a slot name first, so every kind of armour is checked against the one armour
    // slot.
    RequireData(rules->MaxRankForSlot(PartRules::ConvertPartIDtoSlotName(partID)) > 0,
                "a kind of part, found \"" + partID + '"');
}

} // namespace TroopParametersUtils
