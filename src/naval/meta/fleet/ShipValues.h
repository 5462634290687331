#pragma once

#include "player/profile/GroupUnitInfo.h"

namespace Tessaron {

struct SourceShipsData;

/// The numbers that the screens show of a ship.
namespace ShipValues {

/// Where a value starts from, before the player has bought a rank.
struct Base {
    float baseValue = 0;
    int baseRank = 0;
};

/// Zeros for a kind that has no record.
Base GetAmountRankOfSlot(const std::string& kind, const SourceShipsData& ships, const std::string& tag);

/// What the slot of that tag gives at that rank, as a whole number. For attack, defence and capture that is
/// the base value plus the grown one.
int Shown(const std::string& kind, const SourceShipsData& ships, const std::string& tag, int rank);

/// The sum of the ranks of attack, capture, defence, turning and speed.
int TotalRank(const GroupUnitInfo::Unit& ship);

/// A slot that the ship lacks counts as empty.
GroupUnitInfo::Slot SlotOf(const GroupUnitInfo::Unit& ship, std::string_view tag);

} // namespace ShipValues

} // namespace Tessaron
