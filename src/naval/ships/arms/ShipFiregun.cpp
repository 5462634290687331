/*
 * Builds a ship cannon from the firegun's data, and hands the base a maker that puts a
 * `ViewConeArea` at the lookout.
 */
#include "naval/ships/arms/ShipFiregun.h"

#include "battle/troops/sight/ViewConeArea.h"

namespace Tessaron {

ShipFiregun::ShipFiregun(int idSource, const Ref<Node>& rootModel, const ShipFiregunData& data)
    : ShipCannon(idSource, rootModel, data.enemy, data.cannonData, data.crewData,
                 [&](const Ref<Node>& lookout) { return Make<ViewConeArea>(data.viewData, lookout); }) {}

} // namespace Tessaron
