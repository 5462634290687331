/*
 * Applies a table of upgrade rules to a unit's slots. A part ID becomes a slot name, `FillingOf`
 * joins that slot with its limits, and the resulting `SlotFilling` moves parts or tells the next
 * rank. `SetupPart2` fills a slot, `UpRank` then raises it, and `UnsetupPart` takes parts back.
 * `NextRank` and `CanPayRank` try the same steps on copies, so their answers follow the real
 * rules.
 */
#include "player/parts/PartRules.h"

#include "engine/core/Find.h"
#include "engine/core/Strings.h"
#include "engine/data/DataCheck.h"
#include "player/TroopKind.h"

namespace {

constexpr std::string_view explosion = "explosion";

// Only the unit's ID is put in lower case, so the table must list its kinds in lower case.
bool IsListed(const std::vector<std::string>& kinds, const std::string& kind) {
    return kinds.empty() || Holds(kinds, Strings::ToLower(kind));
}

} // namespace

void PartRules::Check(const PartRules& rules) {
    Unit any;
    for (const auto& slot : rules.slots) {
        // `MaxPartsForRank` reads the last entry of this list and relies on there being one.
        RequireData(!slot.ranksRquires.empty() && slot.ranks > 0, "parts and ranks for every slot");
        for (const auto& tag : slot.tags)
            RequireData(any.GetDictionary().contains(tag), "the name of a slot, found \"" + tag + '"');
    }
}

std::string PartRules::ConvertPartIDtoSlotName(std::string_view partID) {
    return std::string(Strings::Contains(Strings::ToLower(partID), Unit::armorSlotName) ? Unit::armorSlotName
                                                                                        : partID);
}

const PartRules::SlotRules* PartRules::RulesOf(std::string_view slot) const {
    return FindIf(slots, [&](const SlotRules& rules) { return Holds(rules.tags, slot); });
}

int PartRules::MaxRankForSlot(std::string_view slot) const {
    const auto* rules = RulesOf(slot);
    return rules ? rules->ranks : -1;
}

int PartRules::MaxPartsForRank(std::string_view, std::string_view slot, int rank) const {
    // An unknown slot has the maximum -1, so this also keeps `RulesOf` below from being null.
    if (rank < 1 || rank > MaxRankForSlot(slot))
        return -1;
    const auto& parts = RulesOf(slot)->ranksRquires;
    // With three numbers, rank 2 reads the second and rank 5 the third.
    return parts[std::min(static_cast<size_t>(rank), parts.size()) - 1];
}

int PartRules::CostSetupPart(std::string_view slot, int diffPrice) const {
    const auto* rules = RulesOf(slot);
    return rules ? rules->costSetupPart + diffPrice : 0;
}

// The result points into `unit` and its function holds `this`, so it must not outlive either.
SlotFilling PartRules::FillingOf(Unit& unit, std::string_view partID) const {
    const auto name = ConvertPartIDtoSlotName(partID);
    return {unit.GetSlot(name), [this, name](int rank) { return MaxPartsForRank({}, name, rank); }};
}

bool PartRules::Takes(const PartShipData& part, const Unit& unit) const {
    return part.ID != explosion || IsListed(explosionFor, unit.id);
}

// Equal ranks do not count, nor do slots that the unit's kind is not upgraded in.
bool PartRules::HasRankBelow(Unit& unit, int rank) const {
    const auto& kind = TroopKind::Of(unit.id);
    return std::ranges::any_of(unit.GetDictionary(), [&](const auto& entry) {
        const auto& [name, slot] = entry;
        return slot && slot->currentRank < rank && kind.IsUpgradedIn(name);
    });
}

int PartRules::SetupPart2(PartShipData* part, Unit& unit, const OnFull& newRank) const {
    if (!part || part->Count < 1 || !Takes(*part, unit))
        return 0;
    const auto filling = FillingOf(unit, part->ID);
    if (!filling.slot || (lowestFirst && HasRankBelow(unit, filling.slot->currentRank)))
        return 0;
    return filling.TakeBatch(*part, newRank);
}

bool PartRules::SetupPart(PartShipData* part, Unit& unit, const OnFull& newRank) const {
    return part &&
           (part->Count < 1 || (Takes(*part, unit) && FillingOf(unit, part->ID).TakeOne(*part, newRank)));
}

// True means that the slot exists, even if it had no parts to give.
bool PartRules::UnsetupPart(PartShipData* part, Unit& unit, int count) const {
    if (!part || (part->ID == explosion && !IsListed(explosionBackFrom, unit.id)))
        return false;
    const auto filling = FillingOf(unit, part->ID);
    if (filling.slot)
        filling.GiveBack(*part, count);
    return filling.slot != nullptr;
}

int PartRules::NextRank(const Unit* unit, std::string_view partTag) const {
    if (!unit)
        return 0;
    // `UpRank` writes to its unit, so the question is put to a copy.
    Unit copy = *unit;
    return UpRank(&copy, partTag);
}

bool PartRules::CanPayRank(Unit unit, const PartShipData* parts, int gold, int diffPrice) const {
    if (!parts || gold < CostSetupPart(ConvertPartIDtoSlotName(parts->ID), diffPrice))
        return false;
    // A single call moves at most one batch, so this repeats until nothing more fits. Both the
    // unit and `left` are copies. Under `lowestFirst`, a slot above another gets nothing here.
    for (auto left = *parts; SetupPart2(&left, unit) > 0;) {
    }
    return NextRank(&unit, parts->ID) > 0;
}

int PartRules::UpRank(Unit* unit, std::string_view partTag) const {
    if (!unit)
        return 0;
    const auto filling = FillingOf(*unit, partTag);
    const int rank = filling.NextRank();
    // Overwrites the whole slot, so the count of placed parts starts again at 0.
    if (rank != 0)
        *filling.slot = {.currentRank = rank};
    return rank;
}

// Takes the first entry whose limit lies above the experience, so limits should rise. With limits
// 100 and 500, 100 gets the second rank and 500 gets 0.
int PartRules::StartRank(int experience) const {
    const auto* start =
        FindIf(rankPartsForOldUser, [&](const auto& entry) { return entry.belowExp > experience; });
    return start ? start->rank : 0;
}
