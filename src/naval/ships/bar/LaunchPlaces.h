#pragma once

#include "engine/core/Math.h"
#include "naval/ships/IShip.h"

namespace Tessaron::LaunchPlaces {

using ShipList = std::vector<Ref<IShip>>;

/// The point of the area at which a box of that full size touches neither a ship nor the ground
/// kept for one: `wanted` itself, or the nearest in steps of 0.4 along x, left before right. Nothing where
/// the search runs off both ends of the area.
std::optional<Vec3> FindFreePositionForRespawn(Vec3 wanted, const Bounds& respawnArea, Vec3 sizeShip);
/// The same search among those ships, from `step` steps beside `curr` outwards.
std::optional<Vec3> NextPointForRespawn(Vec3 curr, int step, const Bounds& respawnArea, const ShipList& ships,
                                        Vec3 sizeShip);

} // namespace Tessaron::LaunchPlaces
