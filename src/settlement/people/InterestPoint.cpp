/*
 * Keeps the point known to the waypoint system for as long as it is enabled, and no longer.
 */
#include "settlement/people/InterestPoint.h"

#include "settlement/people/WaypointSystem.h"

COMPONENT(InterestPoint, placeKind, waypointLayer, cycleNumber, isLocked, everyTimeFree, usePointDirection)

void InterestPoint::OnEnable() {
    The<WaypointSystem>().Register(*this);
}

void InterestPoint::OnDisable() {
    The<WaypointSystem>().Unregister(*this);
}
