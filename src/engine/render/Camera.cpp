/*
 * Converts between the world and the screen through a `Viewpoint` computed afresh from the node
 * and the display, so nothing needs updating when either changes. Enabled cameras enter themselves
 * in the `Stage`, from which `Main` picks one.
 */
#include "engine/render/Camera.h"

#include "engine/Display.h"
#include "engine/render/Light.h"
#include "engine/render/Stage.h"
#include "engine/scene/Node.h"

COMPONENT(Camera, fieldOfView, orthographicSize, leastAspect, nearClip, farClip, background, main, order,
          world, light, ambience)

Ref<Camera> Camera::Main() {
    Camera* best = nullptr;
    // Ids settle equal orders, so switching an older camera off and on does not bring it to the
    // front.
    for (Camera* camera : The<Stage>().cameras)
        if (camera->main &&
            (!best || std::pair(camera->order, camera->Id()) > std::pair(best->order, best->Id())))
            best = camera;
    return best;
}

bool Camera::Shows(const Node& node) const {
    return !world || node.IsWithin(*world);
}

void Camera::OnEnable() {
    The<Stage>().cameras.push_back(this);
}

void Camera::OnDisable() {
    std::erase(The<Stage>().cameras, this);
}

Vec3 Camera::WorldToScreenPoint(Vec3 world) const {
    // Only x and y scale with the display; z stays the distance.
    return WorldToViewportPoint(world) * Vec3(The<Display>().size, 1);
}

Vec3 Camera::ScreenToWorldPoint(Vec3 screen) const {
    return ViewportToWorldPoint({ScreenToViewportPoint(screen), screen.z});
}

Vec2 Camera::ScreenToViewportPoint(Vec2 screen) const {
    return screen / The<Display>().size;
}

Viewpoint Camera::View() const {
    return View(The<Display>().size);
}

Viewpoint Camera::View(Vec2 pictureSize) const {
    const float aspect = pictureSize.x / pictureSize.y;
    // A picture half as wide as `leastAspect` allows gets a factor of 2, and a wider one stays at
    // 1.
    const float widening = std::max(leastAspect / aspect, 1.f);
    // The extent seen grows with the tangent, not with the angle: 30 degrees widened by 2 give
    // about 56.4. An `orthographicSize` of 0 remains 0 below, and so still means perspective.
    const float angle = 2 * glm::degrees(std::atan(std::tan(glm::radians(fieldOfView) / 2) * widening));
    return {GetNode().Position(),
            GetNode().Rotation(),
            {angle, orthographicSize * widening, nearClip, farClip},
            aspect};
}
