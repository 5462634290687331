#include "player/parts/TroopParametersUtils.h"

#include "engine/core/Find.h"
#include "engine/core/Strings.h"
#include "engine/data/DataTable.h"
#include "player/TroopKind.h"
#include "player/parts/SlotFilling.h"

namespace TroopParametersUtils {
namespace {

using Slot = GroupUnitInfo::Slot;

struct Rules {
    OrderedMap<std::string, int> costSetupPart;
    std::vector<int> ranksRquires;

    FIELDS(costSetupPart, ranksRquires)
};

const DataTable<Rules> rules("tables/troop-upgrades.json", [](const Rules& table) {
    RequireData(!table.ranksRquires.empty(), "at least one number in \"ranksRquires\"");
});

SlotFilling FillingOf(Unit& unit, std::string_view partID) {
    const auto name = ConvertPartIDtoSlotName(partID);
    return {unit.GetSlot(name), [id = unit.id, name](int rank) { return MaxPartsForRank(id, name, rank); }};
}

bool HasRankBelow(Unit& unit, int rank) {
    return std::ranges::any_of(unit.GetDictionary(), [&](const auto& entry) {
        const auto& [name, slot] = entry;
        return slot && slot->currentRank < rank && IsSlotActual(unit.id, name);
    });
}

} // namespace

std::vector<Unit> Catalogue() {
    GroupUnitInfo all;
    for (const auto& kind : TroopKind::All())
        all.Units.push_back({kind.id, kind.unlocksAt});
    CheckSlots(all);
    return std::move(all.Units);
}

bool IsSlotActual(std::string_view troopID, std::string_view slotName) {
    return TroopKind::Of(troopID).IsUpgradedIn(slotName);
}

void CheckSlots(GroupUnitInfo& units) {
    for (auto& unit : units.Units)
        for (const auto& [name, slot] : unit.GetDictionary())
            if (!slot && IsSlotActual(unit.id, name))
                unit.SetSlot(name, Slot());
}

std::string ConvertPartIDtoSlotName(std::string_view partID) {
    return std::string(Strings::Contains(Strings::ToLower(partID), Unit::armorSlotName) ? Unit::armorSlotName
                                                                                        : partID);
}

void RequirePart(const std::string& partID) {
    RequireData(rules->costSetupPart.contains(ConvertPartIDtoSlotName(partID)),
                "a kind of part, found \"" + partID + '"');
}

int CostSetupPart(std::string_view slotName, int diffPrice) {
    const int* cost = rules->costSetupPart.Find(slotName);
    return cost ? *cost + diffPrice : 0;
}

int MaxRankForSlot(std::string_view slot) {
    return rules->costSetupPart.contains(slot) ? static_cast<int>(rules->ranksRquires.size()) : -1;
}

int MaxPartsForRank(std::string_view, std::string_view slot, int rank) {
    return rank > MaxRankForSlot(slot) ? -1 : rules->ranksRquires.at(rank - 1);
}

int SetupPart2(PartShipData* part, Unit& unit, const OnFull& newRank) {
    if (!part || part->Count < 1)
        return 0;
    const auto filling = FillingOf(unit, part->ID);
    if (!filling.slot || HasRankBelow(unit, filling.slot->currentRank))
        return 0;
    return filling.TakeBatch(*part, newRank);
}

bool UnsetupPart(PartShipData* part, Unit& unit, int count) {
    if (!part)
        return false;
    const auto filling = FillingOf(unit, part->ID);
    if (!filling.slot)
        throw std::out_of_range(unit.id + " has no slot " + ConvertPartIDtoSlotName(part->ID));
    filling.GiveBack(*part, count);
    return true;
}

bool SetupPart(PartShipData* part, Unit& unit, const OnFull& newRank) {
    return part && (part->Count < 1 || FillingOf(unit, part->ID).TakeOne(*part, newRank));
}

int NextRank(const Unit* unit, std::string_view partTag) {
    const auto name = ConvertPartIDtoSlotName(partTag);
    const auto* slot = unit ? unit->GetSlot(name) : nullptr;
    if (!slot)
        return 0;
    const int need = MaxPartsForRank(unit->id, name, slot->currentRank + 1);
    return need >= 0 && slot->countDetails >= need ? slot->currentRank + 1 : 0;
}

int UpRank(Unit* unit, std::string_view partTag) {
    const int rank = NextRank(unit, partTag);
    if (rank != 0)
        unit->SetSlot(ConvertPartIDtoSlotName(partTag), Slot{.currentRank = rank});
    return rank;
}

} // namespace TroopParametersUtils
