/*
 * Binds the map's components to their data fields and checks each location's count.
 */
#include "naval/meta/map/GlobalMapData.h"

#include "engine/data/DataTable.h"

namespace Tessaron {

COMPONENT(Location, countPoint, zone, next)
COMPONENT(LocationZone, tag)
REGISTER_COMPONENT(PointData);
COMPONENT(IslandSettings, dead, models, ground)
COMPONENT(MapAttackSettings, name1, name2)

void Location::Check() const {
    // GlobalMap finds the player's stretch by this count, so it must match the real points.
    RequireData(countPoint > 0 && countPoint == std::ssize(GetNode().GetAllInChildren<PointData>(Among::All)),
                "as many points as \"countPoint\" says, and at least one");
}

} // namespace Tessaron
