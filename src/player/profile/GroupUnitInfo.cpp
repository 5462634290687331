/*
 * Maps the names of parts and slots to the optional members of a unit, and finds units in an army.
 * Reading a slot, setting one and listing them all go through the same table of member pointers,
 * so a name means the same slot in each. The slot pointers handed out point into the unit itself:
 * changes through them change the army, and they must not outlive the unit or the slot.
 */
#include "player/profile/GroupUnitInfo.h"

#include "engine/core/Find.h"
#include "engine/core/Strings.h"

namespace {

using Unit = GroupUnitInfo::Unit;
using Slot = GroupUnitInfo::Slot;

struct SlotName {
    std::string_view name;
    std::optional<Slot> Unit::* member;
};

// Two names lead to `attackSide`, so a slot set as "explosion" is also found as "attack". The slot
// is called "captured" here although its member is `capture`.
constexpr SlotName slotNames[] = {
    {"speed", &Unit::speed},      {"rotate", &Unit::rotate},           {"attack", &Unit::attackSide},
    {"captured", &Unit::capture}, {"defence", &Unit::defence},         {"explosion", &Unit::attackSide},
    {"reload", &Unit::reload},    {Unit::armorSlotName, &Unit::armor},
};

Slot* OrNull(std::optional<Slot>& slot) {
    return slot ? &*slot : nullptr;
}

} // namespace

std::string Unit::ConvertPartIDtoSlotName(std::string_view partID) {
    // "armorLegion" becomes "armor", while "speed" stays as it is.
    return std::string(Strings::Contains(partID, armorSlotName) ? armorSlotName : partID);
}

OrderedMap<std::string, Slot*> Unit::GetDictionary() {
    OrderedMap<std::string, Slot*> slots;
    // "attack" and "explosion" yield the same pointer, so adding up over this map would count that
    // slot twice.
    for (const auto& [name, member] : slotNames)
        slots[std::string(name)] = OrNull(this->*member);
    return slots;
}

Slot* Unit::GetSlot(std::string_view partID) {
    // The ID is converted before the search, so kinds of armour are accepted here. `SetSlot` does
    // not convert and rejects them.
    const auto* found = FindBy(slotNames, &SlotName::name, ConvertPartIDtoSlotName(partID));
    if (!found)
        throw std::out_of_range("No slot takes the part '" + std::string(partID) + "'.");
    return OrNull(this->*found->member);
}

const Slot* Unit::GetSlot(std::string_view partID) const {
    // The cast is harmless because the other overload changes nothing, and the result is const
    // again.
    return const_cast<Unit*>(this)->GetSlot(partID);
}

void Unit::SetSlot(std::string_view nameSlot, std::optional<Slot> slot) {
    const auto* found = FindBy(slotNames, &SlotName::name, nameSlot);
    if (!found)
        throw std::invalid_argument("Slot name '" + std::string(nameSlot) + "' is not valid.");
    this->*found->member = slot;
}

int Unit::TotalRank() const {
    int sum = 0;
    // Lists the members rather than the slot names, so that `attackSide` counts once. An attack
    // slot of rank 5 and an armour slot of rank 3 give 8.
    for (const auto& slot : {defence, speed, rotate, attackSide, capture, armor, reload})
        sum += slot ? slot->currentRank : 0;
    return sum;
}

Unit* GroupUnitInfo::Find(std::string_view id) {
    return FindIf(Units, [&](const Unit& unit) { return Strings::EqualsIgnoringCase(unit.id, id); });
}

const Unit* GroupUnitInfo::Find(std::string_view id) const {
    return const_cast<GroupUnitInfo*>(this)->Find(id);
}

std::vector<std::string> GroupUnitInfo::Ids() const {
    std::vector<std::string> ids;
    for (const auto& unit : Units)
        ids.push_back(Strings::ToLower(unit.id));
    // Lower case gives one spelling for each ID, and `Find` accepts it because it ignores case.
    return ids;
}
