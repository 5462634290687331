/*
 * Moves the base's camera by finger and on request. Update turns the first touch into a new
 * targetPos and glides a share of the way there each frame. MoveLocalTo and LookAt run the Move
 * routine instead, which sets the position itself over a given time, while LookBack hands the old
 * view to the glide. The movement switch is shared by all these cameras, and stops drags but not
 * the glide or Move.
 */
#include "settlement/base/CameraBaseSwipe.h"

#include "engine/input/Input.h"
#include "engine/input/Picking.h"
#include "engine/physics/Physics.h"
#include "engine/render/Camera.h"
#include "engine/scene/Node.h"
#include "engine/ui/WorldSign.h"

namespace {

constexpr float farthestGround = 100;
constexpr float noticeableDragSquared = 0.02f;
constexpr float secondsToMarker = 0.6f;

struct BaseCameraMovement {
    bool enabled = true;
};

/// The signs in the world belong to the village, and are dragged with it.
bool IsUnderInterface(Vec2 pixel) {
    return std::ranges::any_of(Picking::InterfaceAt(pixel),
                               [](const Ref<Node>& hit) { return !hit->GetInParents<WorldSign>(); });
}

} // namespace

COMPONENT(CameraBaseSwipe, smoothSpeed, minX, maxX, minZ, maxZ, mouseCoverLayer)
COMPONENT(MoveCameraTo, camera)

bool CameraBaseSwipe::MovementEnabled() {
    return The<BaseCameraMovement>().enabled;
}

void CameraBaseSwipe::SetMovement(bool enabled) {
    The<BaseCameraMovement>().enabled = enabled;
}

Ref<Camera> CameraBaseSwipe::Camera() const {
    return GetNode().Get<::Camera>();
}

void CameraBaseSwipe::Awake() {
    // The target starts where the camera stands, so it does not glide off before the first drag.
    targetPos = GetNode().Position();
}

void CameraBaseSwipe::Update() {
    // Switching movement off also ends a drag under way. A finger that stays down must be lifted
    // and set down again to go on.
    if (MovementEnabled())
        HandleTouch();
    else
        dragging = false;
    // With a smoothSpeed of 5 a frame of 0.02 seconds covers a tenth of what is left. The clamp
    // makes a very long frame land on the target instead of passing it.
    const float share = Math::Clamp01(smoothSpeed * The<Clock>().Delta());
    if (const Vec3 position = GetNode().Position(); !Math::Same(position, targetPos))
        GetNode().SetPosition(Math::Lerp(position, targetPos, share));
}

void CameraBaseSwipe::HandleTouch() {
    const auto touch = The<Input>().FirstTouch();
    if (!touch || touch->phase == TouchPhase::Ended) {
        dragging = false;
    } else if (touch->phase == TouchPhase::Began) {
        // A finger that slips on a button must not drag the village, which would close the button's panel.
        dragging = GroundUnder(touch->position) && !IsUnderInterface(touch->position);
        lastPixel = touch->position;
    } else if (dragging && touch->phase == TouchPhase::Moved) {
        DragTo(touch->position);
    }
}

void CameraBaseSwipe::DragTo(Vec2 pixel) {
    // Both rays start where the camera is now, so that its own glide never counts as a drag.
    const auto from = GroundUnder(std::exchange(lastPixel, pixel));
    const auto to = GroundUnder(pixel);
    if (!Draggable || !from || !to)
        return;
    // Once the player has dragged, LookBack no longer pulls him back to the earlier view.
    viewBeforeLook.reset();
    const Vec3 drag = *to - *from;
    // The camera goes against the drag so that the ground follows the finger: from x = 2 to x = 3
    // on the ground, the target's x falls by 1. A difference in height is ignored.
    targetPos = ClampLocalPosition(targetPos - Vec3(drag.x, 0, drag.z));
    // Compared as a square: 0.02 is a way of about 0.14 on the ground within one move of the
    // finger.
    if (Math::SqrLength(drag) > noticeableDragSquared)
        onDragDelta.Raise();
}

std::optional<Vec3> CameraBaseSwipe::GroundAt(Vec2 viewport) const {
    const auto ray = Camera()->ViewportPointToRay(viewport);
    // Only the layers in mouseCoverLayer count as ground, up to 100 away. Without a hit there is
    // no point, and the callers then leave the camera alone.
    const auto hit = The<Physics>().Ray(ray.origin, ray.direction, farthestGround, mouseCoverLayer);
    return hit ? std::optional(hit->point) : std::nullopt;
}

std::optional<Vec3> CameraBaseSwipe::GroundUnder(Vec2 pixel) const {
    return GroundAt(Camera()->ScreenToViewportPoint(pixel));
}

// The limits are in the space of the camera's parent, so the point is taken there, clamped in x
// and z, and taken back. Without a parent they are world limits.
Vec3 CameraBaseSwipe::ClampLocalPosition(Vec3 worldPos) const {
    const auto parent = GetNode().Parent();
    Vec3 local = parent ? parent->InverseTransformPoint(worldPos) : worldPos;
    local.x = std::clamp(local.x, minX, maxX);
    local.z = std::clamp(local.z, minZ, maxZ);
    return parent ? parent->TransformPoint(local) : local;
}

void CameraBaseSwipe::MoveLocalTo(Vec3 targetGroundWorldPos, float time) {
    const auto middle = GroundAt({0.5f, 0.5f});
    if (!middle)
        return;
    viewBeforeLook.reset();
    // Shifts the camera by the way from the ground in the middle of the view to the wanted point.
    // With the middle at x = 2 and the point at x = 5 it moves by 3, and its angle stays the same.
    targetPos = GetNode().Position() + targetGroundWorldPos - *middle;
    const auto parent = GetNode().Parent();
    // Two Move routines at once would both set the position.
    StopRoutines();
    Run(Move(parent ? parent->InverseTransformPoint(targetPos) : targetPos, time));
}

void CameraBaseSwipe::LookAt(Vec3 targetGroundWorldPos, float time) {
    // Read first, because MoveLocalTo clears the kept view and changes targetPos. After several
    // looks in a row the view before the first one is still kept.
    const Vec3 before = viewBeforeLook.value_or(targetPos);
    MoveLocalTo(targetGroundWorldPos, time);
    viewBeforeLook = before;
}

void CameraBaseSwipe::LookBack() {
    if (const auto before = std::exchange(viewBeforeLook, std::nullopt)) {
        // A running Move would go on setting the position and put its own end into targetPos.
        StopRoutines();
        targetPos = *before;
    }
}

Routine CameraBaseSwipe::Move(Vec3 localTarget, float duration) {
    const Vec3 start = GetNode().LocalPosition();
    // Time starts with one frame's delta, so the first step already moves. A duration of zero
    // skips the loop and jumps to the target.
    for (float time = The<Clock>().Delta(); time < duration; time += The<Clock>().Delta()) {
        GetNode().SetLocalPosition(Math::Lerp(start, localTarget, time / duration));
        co_await NextFrame();
    }
    GetNode().SetLocalPosition(localTarget);
    // Brings the target in line with where the camera has landed, so that Update does not glide on
    // from there.
    targetPos = GetNode().Position();
}

void MoveCameraTo::OnEnable() {
    if (camera)
        camera->MoveLocalTo(GetNode().Position(), secondsToMarker);
}
