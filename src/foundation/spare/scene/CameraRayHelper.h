#pragma once

#include "engine/physics/Collider.h"

class Camera;

/// Rays from cameras; where none is named, from the main one. Screen positions are pixels, y down.
namespace CameraRayHelper {

/// Straight ahead.
std::optional<Hit> CameraRay(LayerMask mask);
/// In the same direction from another point.
std::optional<Hit> CameraRay(Vec3 fromPos, LayerMask mask);

/// The point that is seen at that pixel, or zero where nothing is.
Vec3 GetScreenToWorldPosition(Vec2 mousePos, const Camera& current, LayerMask layerRecast);
/// The same under the pointer.
Vec3 GetScreenToWorldPosition(const Camera& current, LayerMask layerRecast);
Vec3 GetScreenToWorldPosition(LayerMask layerRecast, Vec2 mousePos);

/// Whether the line of sight is free.
bool RayToTarget(const Camera& cam, Vec3 target, LayerMask layerMask);

} // namespace CameraRayHelper
