#pragma once

#include "player/profile/GroupUnitInfo.h"
#include "player/profile/PartShipData.h"

#include <functional>

/// The rules of upgrading troops: parts fill a slot, and a full slot may buy its next rank. Nothing here
/// saves.
namespace TroopParametersUtils {

using Unit = GroupUnitInfo::Unit;
/// Told that a slot has become full, with the rank that it still has.
using OnFull = std::function<void(int currentRank)>;

/// One fresh unit of every kind, in the order they are unlocked.
std::vector<Unit> Catalogue();
bool IsSlotActual(std::string_view troopID, std::string_view slotName);
/// Gives each unit the slots that its kind uses and that it lacks.
void CheckSlots(GroupUnitInfo& units);

/// Knows armour in any case.
std::string ConvertPartIDtoSlotName(std::string_view partID);
/// 0 for an unknown slot.
int CostSetupPart(std::string_view slotName, int diffPrice);
/// -1 for an unknown slot.
int MaxRankForSlot(std::string_view slot);
/// -1 for an unknown slot or past the last rank; throws `std::out_of_range` below rank 1.
int MaxPartsForRank(std::string_view ship, std::string_view slot, int rank);

/// Moves one part, or up to five of a large stack, into their slot, and answers how many. A slot takes none
/// while another slot of the unit has a lower rank.
int SetupPart2(PartShipData* part, Unit& unit, const OnFull& newRank = {});
/// Undoes `SetupPart2`, given what that answered. A slot without parts gives up those of its last rank; the
/// stack gets only what the slot had.
bool UnsetupPart(PartShipData* part, Unit& unit, int count);
/// Moves a single part, whatever the ranks of the other slots. An empty stack counts as success.
bool SetupPart(PartShipData* part, Unit& unit, const OnFull& newRank = {});

/// The rank that the slot of this part could buy now, or 0.
int NextRank(const Unit* unit, std::string_view partTag);
/// Raises the slot to its `NextRank` and answers that.
int UpRank(Unit* unit, std::string_view partTag);

/// For the check of a table: throws `DataError` unless that kind of part goes into a slot.
void RequirePart(const std::string& partID);

} // namespace TroopParametersUtils
