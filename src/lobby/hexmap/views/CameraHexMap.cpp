#include "lobby/hexmap/views/CameraHexMap.h"

#include "app/scene/ClickBlocker.h"
#include "engine/Display.h"
#include "engine/input/Input.h"
#include "engine/input/Picking.h"
#include "engine/render/Camera.h"
#include "lobby/hexmap/views/HexCellRender.h"
#include "platform/time/Clock.h"

namespace Orvik::Hexmap {

namespace {

constexpr float widestNarrowScreen = 1.33f;

/// Not on the interface, nor on an own army, which is dragged instead.
bool IsOnOpenLand(Vec2 pixel) {
    const auto hit = Picking::At(pixel);
    if (!hit.node)
        return true;
    const auto cell = hit.node->Get<HexCellRender>();
    return hit.inWorld && !hit.node->Get<ClickBlocker>() && !(cell && cell->HoldsOwnArmy());
}

} // namespace

COMPONENT(CameraHexMap, offsetRatio43, swipeThreshold, smoothSpeed, minX, maxX, minZ, maxZ)

void CameraHexMap::Start() {
    const Vec2 screen = The<Display>().size;
    basePosition = GetNode().Position() + xOffset;
    if (screen.x / screen.y <= widestNarrowScreen)
        basePosition += offsetRatio43;
}

void CameraHexMap::Update() {
    HandleTouchInput();
    const Vec3 target = basePosition + swipeOffset + dialogueOffset;
    // Once it has arrived it stands quite still, so that what was worked out for this view is kept.
    if (glm::distance(GetNode().Position(), target) > 0.001f)
        GetNode().SetPosition(Math::Lerp(GetNode().Position(), target, smoothSpeed * The<Clock>().Delta()));
}

void CameraHexMap::DisableDragging() {
    The<MapInput>().isDragEnabled = false;
}

void CameraHexMap::EnableDragging() {
    The<MapInput>().isDragEnabled = true;
}

void CameraHexMap::SetNewXPosition(float newX) {
    xOffset = {newX, 0, 0};
    basePosition.x += newX;
}

void CameraHexMap::ApplyDialogueOffset(Vec3 offset) {
    dialogueOffset = offset;
    swipeOffset = Math::zero;
}

void CameraHexMap::HandleTouchInput() {
    const auto touch = The<Input>().FirstTouch();
    if (touch && touch->phase == TouchPhase::Began)
        swiping = IsOnOpenLand(touch->position);
    if (!touch || touch->phase != TouchPhase::Moved || !swiping || !The<MapInput>().isDragEnabled)
        return;

    const Vec2 counted = touch->delta * Vec2(glm::greaterThan(glm::abs(touch->delta), Vec2(swipeThreshold)));
    const Vec3 moved = swipeOffset + GroundAt(touch->position - counted) - GroundAt(touch->position);
    swipeOffset = {std::clamp(moved.x, minX, maxX), 0, std::clamp(moved.z, minZ, maxZ)};
}

Vec3 CameraHexMap::GroundAt(Vec2 pixel) const {
    const Ray ray = GetNode().Get<Camera>()->ScreenPointToRay(pixel);
    constexpr float flattestRay = -0.05f;
    return ray.At(-ray.origin.y / std::min(ray.direction.y, flattestRay));
}

} // namespace Orvik::Hexmap
