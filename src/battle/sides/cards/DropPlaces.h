#pragma once

#include "engine/scene/Node.h"

#include <optional>

/// Where a dragged card meets the field.
namespace DropPlaces {

/// Whether the pointer is over the ground or the bounds of the field.
bool IsBattlefield();
/// The point of the ground at that pixel; zero where there is none.
Vec3 GroundAt(Vec2 pixel);
/// The same under the pointer.
Vec3 GetPos();
/// The place whose lane that is, the nearest in x.
std::optional<Vec3> PlaceNear(float x, const std::vector<Ref<Node>>& places);
/// The nearest of the places at which no troop touches a box of that size.
std::optional<Vec3> FindFreePositionForRespawnFromPlaces(Vec3 priority, const std::vector<Ref<Node>>& places,
                                                         Vec3 size);

} // namespace DropPlaces
