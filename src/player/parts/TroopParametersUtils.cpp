#include "player/parts/TroopParametersUtils.h"

#include "engine/core/Find.h"
#include "engine/core/Strings.h"
#include "engine/data/DataTable.h"

namespace TroopParametersUtils {
namespace {

using Slot = GroupUnitInfo::Slot;

constexpr int batchFromNeed = 10;
constexpr int largestBatch = 5;

struct TroopKind {
    std::string id;
    int expUnblock = 0;
    std::vector<std::string> slots;

    FIELDS(id, expUnblock, slots)
};

struct Rules {
    std::vector<TroopKind> troops;
    OrderedMap<std::string, int> costSetupPart;
    std::vector<int> ranksRquires;

    FIELDS(troops, costSetupPart, ranksRquires)
};

const DataTable<Rules> rules("tables/troop-upgrades.json", [](const Rules& table) {
    RequireData(!table.ranksRquires.empty(), "at least one number in \"ranksRquires\"");
    for (const auto& kind : table.troops)
        for (const auto& slot : kind.slots)
            RequireData(table.costSetupPart.contains(slot), "a price for the slot \"" + slot + '"');
});

/// The slot that a kind of part goes into, and the parts that its next rank needs: -1 where there is none.
struct Target {
    Slot* slot;
    int need;

    Target(Unit& unit, std::string_view partID) {
        const auto name = ConvertPartIDtoSlotName(partID);
        slot = unit.GetSlot(name);
        need = slot ? MaxPartsForRank(unit.id, name, slot->currentRank + 1) : -1;
    }

    int Missing() const { return need < 0 ? 0 : std::max(0, need - slot->countDetails); }

    void Take(PartShipData& part, int count, const OnFull& onFull) const {
        slot->countDetails += count;
        part.Count -= count;
        if (onFull && Missing() == 0)
            onFull(slot->currentRank);
    }
};

bool HasRankBelow(Unit& unit, int rank) {
    return std::ranges::any_of(unit.GetDictionary(), [&](const auto& entry) {
        const auto& [name, slot] = entry;
        return slot && slot->currentRank < rank && IsSlotActual(unit.id, name);
    });
}

} // namespace

std::vector<Unit> Catalogue() {
    GroupUnitInfo all;
    for (const auto& kind : rules->troops)
        all.Units.push_back({kind.id, kind.expUnblock});
    CheckSlots(all);
    return std::move(all.Units);
}

bool IsSlotActual(std::string_view troopID, std::string_view slotName) {
    const auto* kind = FindBy(rules->troops, &TroopKind::id, troopID);
    return kind && Holds(kind->slots, slotName);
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
    const Target target(unit, part->ID);
    const int missing = target.Missing();
    if (missing == 0 || HasRankBelow(unit, target.slot->currentRank))
        return 0;
    const int count =
        target.need >= batchFromNeed && missing < part->Count ? std::min(missing, largestBatch) : 1;
    target.Take(*part, count, newRank);
    return count;
}

bool UnsetupPart(PartShipData* part, Unit& unit, int count) {
    if (!part)
        return false;
    const auto name = ConvertPartIDtoSlotName(part->ID);
    auto* slot = unit.GetSlot(name);
    if (!slot)
        throw std::out_of_range(unit.id + " has no slot " + name);
    for (; count > 0 && (slot->countDetails > 0 || slot->currentRank > 0); --count) {
        if (slot->countDetails <= 0)
            slot->countDetails = MaxPartsForRank(unit.id, name, slot->currentRank--);
        --slot->countDetails;
        ++part->Count;
    }
    return true;
}

bool SetupPart(PartShipData* part, Unit& unit, const OnFull& newRank) {
    if (!part || part->Count < 1)
        return part != nullptr;
    const Target target(unit, part->ID);
    if (target.Missing() == 0)
        return false;
    target.Take(*part, 1, newRank);
    return true;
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
