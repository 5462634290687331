#pragma once

#include "engine/core/Math.h"
#include "engine/fields/Fields.h"

#include <string>
#include <string_view>

/// The routes that citizens walk. The route is also the citizen's role.
namespace WaypointLayer {

inline constexpr std::string_view world = "World", field = "Field", mill = "Mill", cutBlock = "CutBlock",
                                  castle = "Castle";
inline constexpr int wallPlaces = 4;

/// The route of those who build at a wall place, counted from 1.
inline std::string Wall(int place) {
    return "Wall" + std::to_string(place);
}

inline bool IsWall(std::string_view layer) {
    return layer.starts_with("Wall");
}

} // namespace WaypointLayer

/// A citizen in the save: where in the world he stood, and on which route.
struct CitizenState {
    Vec3 position{0};
    std::string layer{WaypointLayer::world};

    FIELDS(position, layer)
};
