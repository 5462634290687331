#pragma once

#include "engine/core/Math.h"

namespace Tessaron::LaunchPlaces {

/// The point of the area at which a box of that full size touches no ship: `wanted` itself, or the nearest in
/// steps of 0.4 along x, left before right. Nothing where the search runs off both ends of the area.
std::optional<Vec3> FindFreePositionForRespawn(Vec3 wanted, const Bounds& respawnArea, Vec3 sizeShip);

} // namespace Tessaron::LaunchPlaces
