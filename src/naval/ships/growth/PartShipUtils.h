#pragma once

#include "player/parts/PartRules.h"

namespace Tessaron {

/// The `PartRules` of the ships.
namespace PartShipUtils {

/// The rules of `tables/ship-upgrades.json`.
const PartRules& Instance();

/// A unit without slots gets them, at the ranks that go with the experience; the others are lowered to the
/// last ranks.
void CheckSlots(GroupUnitInfo& units, int expPlayer);
void LowerToLastRanks(GroupUnitInfo::Unit& unit);

} // namespace PartShipUtils

/// The earlier, smaller tables of `tables/ship-upgrades-old.json`.
namespace PartShipUtilsOld {

const PartRules& Instance();

} // namespace PartShipUtilsOld

} // namespace Tessaron
