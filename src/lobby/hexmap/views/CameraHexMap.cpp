/*
 * Eases the map's camera towards the sum of a resting place, a swipe offset and a tip's offset.
 * Touches and BringIntoView change only the swipe offset and Update does the moving, so a change
 * shows over the following frames. Whether dragging is allowed stands in the shared MapInput, not
 * in the camera.
 */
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
    // Includes a shift that SetNewXPosition was given before Start, which this assignment would
    // otherwise lose.
    basePosition = GetNode().Position() + xOffset;
    if (screen.x / screen.y <= widestNarrowScreen)
        basePosition += offsetRatio43;
}

void CameraHexMap::Update() {
    HandleTouchInput();
    const Vec3 target = Target();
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

// Tries whole steps outwards from the present offset and takes a new one only if it is strictly
// better, so the shortest move wins. Lists compare by their first difference: {false, true} beats
// {true, false}, which puts the earlier places first.
void CameraHexMap::BringIntoView(const std::vector<Vec3>& places) {
    const auto camera = GetNode().Get<Camera>();
    const Rect screen{Vec2(0), The<Display>().size};
    const float start = swipeOffset.z;
    // The camera has yet to travel this far. The places are moved the opposite way instead, so a
    // view can be tested without moving the camera.
    const Vec3 ahead = Target() - GetNode().Position();
    const auto hiddenFrom = [&](float z) {
        const Vec3 way = ahead + Vec3(0, 0, z - start);
        std::vector<bool> hidden;
        for (const Vec3 place : places) {
            const Vec2 pixel(camera->WorldToScreenPoint(place - way));
            hidden.push_back(!screen.Contains(pixel) || !Picking::InterfaceAt(pixel).empty());
        }
        return hidden;
    };
    const std::vector<bool> none(places.size());
    auto least = hiddenFrom(start);
    for (float step = 1; least != none && step <= maxZ - minZ; ++step)
        for (const float z : {start + step, start - step})
            if (z >= minZ && z <= maxZ)
                if (const auto hidden = hiddenFrom(z); hidden < least) {
                    swipeOffset.z = z;
                    least = hidden;
                }
}

void CameraHexMap::HandleTouchInput() {
    const auto touch = The<Input>().FirstTouch();
    // Decided once as the touch begins: a finger that started on the interface does not scroll
    // when it later slides over the land.
    if (touch && touch->phase == TouchPhase::Began)
        swiping = IsOnOpenLand(touch->position);
    if (!touch || touch->phase != TouchPhase::Moved || !swiping || !The<MapInput>().isDragEnabled)
        return;

    // Each axis counts for itself: at a threshold of 10, a movement of (12, -4) counts as (12, 0).
    const Vec2 counted = touch->delta * Vec2(glm::greaterThan(glm::abs(touch->delta), Vec2(swipeThreshold)));
    const Vec3 moved = swipeOffset + GroundAt(touch->position - counted) - GroundAt(touch->position);
    swipeOffset = {std::clamp(moved.x, minX, maxX), 0, std::clamp(moved.z, minZ, maxZ)};
}

Vec3 CameraHexMap::GroundAt(Vec2 pixel) const {
    const Ray ray = GetNode().Get<Camera>()->ScreenPointToRay(pixel);
    // Caps the distance for rays that run level or upwards: from a height of 100 it is at most
    // 2000, where a level ray would divide by zero.
    constexpr float flattestRay = -0.05f;
    return ray.At(-ray.origin.y / std::min(ray.direction.y, flattestRay));
}

} // namespace Orvik::Hexmap
