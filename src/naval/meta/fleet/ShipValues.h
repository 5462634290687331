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

/// What the slot of that tag gives at that rank. For attack, defence and capture that is the base value plus
/// the grown one.
float Value(const std::string& kind, const SourceShipsData& ships, const std::string& tag, int rank);
/// The same as a whole number.
int Shown(const std::string& kind, const SourceShipsData& ships, const std::string& tag, int rank);
/// A value and the next as texts: whole numbers, or with a decimal where those would look alike.
std::pair<std::string, std::string> Step(float now, float next);

/// The sum of the ranks of attack, capture, defence, turning and speed.
int TotalRank(const GroupUnitInfo::Unit& ship);

/// A slot that the ship lacks counts as empty.
GroupUnitInfo::Slot SlotOf(const GroupUnitInfo::Unit& ship, std::string_view tag);

} // namespace ShipValues

} // namespace Tessaron
