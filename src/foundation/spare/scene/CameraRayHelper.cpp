/*
 * Casts physics rays from a camera: straight ahead, through a pixel or towards a target. The
 * shorter overloads fill in the main camera or the pointer and pass on to the fuller ones. Those
 * that name no camera need a main one to exist.
 */
#include "foundation/spare/scene/CameraRayHelper.h"

#include "engine/input/Input.h"
#include "engine/physics/Physics.h"
#include "engine/render/Camera.h"

namespace CameraRayHelper {

std::optional<Hit> CameraRay(LayerMask mask) {
    return CameraRay(Camera::Main()->GetNode().Position(), mask);
}

std::optional<Hit> CameraRay(Vec3 fromPos, LayerMask mask) {
    return The<Physics>().Ray(fromPos, Camera::Main()->GetNode().Forward(), Physics::unlimited, mask);
}

Vec3 GetScreenToWorldPosition(Vec2 mousePos, const Camera& current, LayerMask layerRecast) {
    const Ray ray = current.ScreenPointToRay(mousePos);
    const auto hit = The<Physics>().Ray(ray.origin, ray.direction, Physics::unlimited, layerRecast);
    // A miss reads the same as a hit at the world's origin.
    return hit ? hit->point : Math::zero;
}

Vec3 GetScreenToWorldPosition(const Camera& current, LayerMask layerRecast) {
    return GetScreenToWorldPosition(The<Input>().PointerPosition(), current, layerRecast);
}

Vec3 GetScreenToWorldPosition(LayerMask layerRecast, Vec2 mousePos) {
    return GetScreenToWorldPosition(mousePos, *Camera::Main(), layerRecast);
}

bool RayToTarget(const Camera& cam, Vec3 target, LayerMask layerMask) {
    const Vec3 eye = cam.GetNode().Position();
    // The ray ends at the target's distance, so nothing behind the target counts. A collider in
    // the mask that reaches in front of the target point does, even the target's own.
    return !The<Physics>().Ray(eye, target - eye, glm::distance(eye, target), layerMask);
}

} // namespace CameraRayHelper
