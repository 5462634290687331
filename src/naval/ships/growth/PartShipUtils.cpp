#include "naval/ships/growth/PartShipUtils.h"

#include "engine/core/Find.h"
#include "engine/core/Strings.h"
#include "engine/data/DataTable.h"
#include "naval/ships/ShipKind.h"

namespace Tessaron {

namespace {

constexpr std::string_view explosionTag = "explosion";

const DataTable<PartShipUtils> partRules("tables/ship-upgrades.json", PartShipUtils::Check);
const DataTable<PartShipUtils> oldPartRules("tables/ship-upgrades-old.json", PartShipUtils::Check);

} // namespace

const PartShipUtils& PartShipUtils::Instance() {
    return *partRules;
}

const PartShipUtils& PartShipUtilsOld::Instance() {
    return *oldPartRules;
}

void PartShipUtils::Check(const PartShipUtils& rules) {
    Unit any;
    for (const auto& slot : rules.slots) {
        RequireData(!slot.parts.empty() && slot.ranks > 0, "parts and ranks for every slot");
        for (const auto& tag : slot.tags)
            RequireData(any.GetDictionary().contains(tag), "the name of a slot, found \"" + tag + '"');
    }
}

const PartShipUtils::SlotRules* PartShipUtils::RulesOf(std::string_view tag) const {
    return FindIf(slots, [&](const SlotRules& rules) { return Holds(rules.tags, tag); });
}

int PartShipUtils::MaxRankForSlot(std::string_view slot) const {
    const auto* rules = RulesOf(slot);
    return rules ? rules->ranks : -1;
}

int PartShipUtils::MaxPartsForRank(std::string_view, std::string_view slot, int rank) const {
    if (rank < 1 || rank > MaxRankForSlot(slot))
        return -1;
    const auto& parts = RulesOf(slot)->parts;
    return parts[std::min(static_cast<size_t>(rank), parts.size()) - 1];
}

int PartShipUtils::CostSetupPart(std::string_view tagPart, int diffPrice) const {
    const auto* rules = RulesOf(tagPart);
    return rules ? rules->costSetupPart + diffPrice : 0;
}

SlotFilling PartShipUtils::FillingOf(Unit& unit, std::string_view tag) const {
    return {RulesOf(tag) ? unit.GetSlot(tag) : nullptr,
            [this, tag = std::string(tag)](int rank) { return MaxPartsForRank({}, tag, rank); }};
}

// Explosives would fill the attack slot of any ship.
SlotFilling PartShipUtils::FillingFor(const PartShipData& part, Unit& unit) const {
    const bool carriesCharge =
        Holds(std::array{ShipKind::kamikaze, ShipKind::ram}, Strings::ToLower(unit.id));
    return FillingOf(unit, part.ID != explosionTag || carriesCharge ? part.ID : "");
}

int PartShipUtils::SetupPart2(PartShipData* part, Unit& unit, const OnFull& newRank) const {
    return part ? FillingFor(*part, unit).TakeBatch(*part, newRank) : 0;
}

bool PartShipUtils::SetupPart(PartShipData* part, Unit& unit, const OnFull& newRank) const {
    return part && (part->Count < 1 || FillingFor(*part, unit).TakeOne(*part, newRank));
}

bool PartShipUtils::UnsetupPart(PartShipData* part, Unit& unit, int count) const {
    if (!part || (part->ID == explosionTag && !takeExplosionBack.empty() &&
                  !Holds(takeExplosionBack, Strings::ToLower(unit.id))))
        return false;
    const auto filling = FillingOf(unit, part->ID);
    if (filling.slot)
        filling.GiveBack(*part, count);
    return filling.slot != nullptr;
}

int PartShipUtils::NextRank(const Unit* unit, std::string_view partTag) const {
    if (!unit)
        return 0;
    Unit copy = *unit;
    return UpRank(&copy, partTag);
}

int PartShipUtils::UpRank(Unit* unit, std::string_view partTag) const {
    if (!unit)
        return 0;
    const auto filling = FillingOf(*unit, partTag);
    const int rank = filling.NextRank();
    if (rank != 0)
        *filling.slot = {.currentRank = rank};
    return rank;
}

void PartShipUtils::LowerToLastRanks(Unit& unit) const {
    for (const char* tag : {"speed", "rotate", "defence", "captured", "attack"})
        if (auto* slot = unit.GetSlot(tag))
            slot->currentRank = std::min(slot->currentRank, MaxRankForSlot(tag));
}

void PartShipUtils::CheckSlots(GroupUnitInfo& units, int expPlayer) {
    const auto& rules = Instance();
    const auto* start =
        FindIf(rules.rankPartsForOldUser, [&](const StartRank& entry) { return entry.belowExp > expPlayer; });
    for (auto& unit : units.Units) {
        if (!unit.speed) {
            unit.speed = unit.rotate = unit.capture = GroupUnitInfo::Slot();
            unit.defence = unit.attackSide = GroupUnitInfo::Slot{.currentRank = start ? start->rank : 0};
        }
        rules.LowerToLastRanks(unit);
    }
}

} // namespace Tessaron
