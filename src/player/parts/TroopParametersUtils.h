#pragma once

#include "player/parts/PartRules.h"

/// The `PartRules` of the troops, and which of them concern a kind.
namespace TroopParametersUtils {

using Unit = GroupUnitInfo::Unit;

/// The rules of `tables/troop-upgrades.json`.
const PartRules& Instance();

/// One fresh unit of every kind, in the order of their ids.
std::vector<Unit> Catalogue();
bool IsSlotActual(std::string_view troopID, std::string_view slotName);
/// Gives each unit the slots that its kind uses and that it lacks.
void CheckSlots(GroupUnitInfo& units);

/// For the check of a table: throws `DataError` unless that kind of part goes into a slot.
void RequirePart(const std::string& partID);

} // namespace TroopParametersUtils
