#pragma once

#include "engine/core/Ref.h"
#include "settlement/people/InterestPoint.h"

#include <map>
#include <optional>

/// The enabled interest points by their routes: `The<WaypointSystem>()`.
class WaypointSystem {
public:
    void Register(InterestPoint& point);
    void Unregister(InterestPoint& point);

    /// Any of the unlocked points of that number, busy or not; null where there is none.
    Ref<InterestPoint> GetNextPoint(std::string_view layer, int waypointNumber,
                                    std::optional<PlaceKind> placeKind = {}) const;
    bool HasWaypointNumber(std::string_view layer, int waypointNumber) const;

private:
    std::vector<InterestPoint*> Matching(std::string_view layer, int waypointNumber,
                                         std::optional<PlaceKind> placeKind) const;

    std::map<std::string, std::vector<Ref<InterestPoint>>, std::less<>> waypoints;
};
