#include "engine/render/Camera.h"

#include "engine/Display.h"
#include "engine/render/Stage.h"
#include "engine/scene/Node.h"

COMPONENT(Camera, fieldOfView, orthographicSize, leastAspect, nearClip, farClip, background, main)

Ref<Camera> Camera::Main() {
    const auto& cameras = The<Stage>().cameras;
    const auto found =
        std::find_if(cameras.rbegin(), cameras.rend(), [](Camera* camera) { return camera->main; });
    return found != cameras.rend() ? *found : nullptr;
}

void Camera::OnEnable() {
    The<Stage>().cameras.push_back(this);
}

void Camera::OnDisable() {
    std::erase(The<Stage>().cameras, this);
}

Vec3 Camera::WorldToScreenPoint(Vec3 world) const {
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
    const float widening = std::max(leastAspect / aspect, 1.f);
    const float angle = 2 * glm::degrees(std::atan(std::tan(glm::radians(fieldOfView) / 2) * widening));
    return {GetNode().Position(),
            GetNode().Rotation(),
            {angle, orthographicSize * widening, nearClip, farClip},
            aspect};
}
