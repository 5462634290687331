/*
 * Files the enabled points by layer and finds the unlocked ones of a given number. Both public
 * queries go through Matching, so they agree on which points count.
 */
#include "settlement/people/WaypointSystem.h"

#include "engine/core/Random.h"

void WaypointSystem::Register(InterestPoint& point) {
    waypoints[point.waypointLayer].emplace_back(point);
}

void WaypointSystem::Unregister(InterestPoint& point) {
    // The list is looked up by the point's present layer, so the layer must not change while the
    // point is registered. References that have gone null are cleared out as well.
    std::erase_if(waypoints[point.waypointLayer],
                  [&](const auto& known) { return !known || known == &point; });
}

Ref<InterestPoint> WaypointSystem::GetNextPoint(std::string_view layer, int waypointNumber,
                                                std::optional<PlaceKind> placeKind) const {
    const auto points = Matching(layer, waypointNumber, placeKind);
    return points.empty() ? nullptr : The<Random>().Pick(points);
}

bool WaypointSystem::HasWaypointNumber(std::string_view layer, int waypointNumber) const {
    return !Matching(layer, waypointNumber, {}).empty();
}

std::vector<InterestPoint*> WaypointSystem::Matching(std::string_view layer, int waypointNumber,
                                                     std::optional<PlaceKind> placeKind) const {
    std::vector<InterestPoint*> points;
    // An unknown layer gives an empty result, just like a number whose points are all locked.
    if (const auto route = waypoints.find(layer); route != waypoints.end())
        for (const auto& point : route->second)
            if (point && !point->isLocked && point->cycleNumber == waypointNumber &&
                (!placeKind || point->placeKind == placeKind))
                points.push_back(point.Get());
    return points;
}
