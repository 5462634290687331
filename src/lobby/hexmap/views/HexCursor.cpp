/*
 * Animates the arrow of a drag. DragStart places it and lets it grow, Drag turns and stretches it
 * towards the pointer, and DragFinish ends in its destruction. Awake has to come first, because it
 * records the full scale and the head's resting place that the others measure from.
 */
#include "lobby/hexmap/views/HexCursor.h"

#include "engine/render/Camera.h"
#include "lobby/hexmap/views/OverTime.h"

namespace Orvik::Hexmap {

namespace {

constexpr float secondsOfShrinking = 0.3f;
constexpr float leastSquaredDistanceToTurn = 0.001f;

} // namespace

COMPONENT(HexCursor, direction_bone, shaft, scaleCurve, scaleDuration, bounceCurve, bounceDuration,
          maxOffsetX, scaleOffset, lift)

void HexCursor::Awake() {
    // What floats nearer to the camera looks larger, so the scale falls by the same share: a lift
    // of 0.25 leaves 0.75 of the distance and 0.75 of the size.
    initialScale = GetNode().LocalScale() * (1 - lift);
    GetNode().SetLocalScale(Math::zero);
    if (direction_bone)
        initialPosX = direction_bone->LocalPosition().x;
    PutHead(initialPosX);
}

void HexCursor::DragStart(const Node& fromCell) {
    dragStartPosition = fromCell.Position();
    const auto camera = Camera::Main();
    GetNode().SetPosition(camera ? Math::Lerp(dragStartPosition, camera->GetNode().Position(), lift)
                                 : dragStartPosition);
    Run(GrowIn());
}

void HexCursor::Drag(Vec3 point) {
    const Vec3 way = (point - dragStartPosition) * Vec3(1, 0, 1);
    // A way of almost no length has no direction, so the arrow keeps its last one.
    if (Math::SqrLength(way) > leastSquaredDistanceToTurn)
        GetNode().SetRotation(Math::LookRotation(way));
    // With the default values a pointer 10 units away moves the head by 1, and from 30 units on it
    // stays at 3.
    PutHead(initialPosX - std::min(glm::length(way) * scaleOffset, maxOffsetX));
}

void HexCursor::DragFinish() {
    // GrowIn may still be running and would overwrite the scale that Finish shrinks.
    StopRoutines();
    Run(Finish());
}

Routine HexCursor::GrowIn() {
    co_await OverTime(scaleDuration,
                      [this](float t) { GetNode().SetLocalScale(initialScale * scaleCurve.Evaluate(t)); });
}

Routine HexCursor::Finish() {
    if (direction_bone) {
        const float stretched = direction_bone->LocalPosition().x;
        co_await OverTime(bounceDuration,
                          [&](float t) { PutHead(Math::Lerp(stretched, 0, bounceCurve.Evaluate(t))); });
    }
    const Vec3 scale = GetNode().LocalScale();
    co_await OverTime(secondsOfShrinking,
                      [&](float t) { GetNode().SetLocalScale(Math::Lerp(scale, Math::zero, t)); });
    GetNode().Destroy();
}

void HexCursor::PutHead(float x) {
    if (direction_bone)
        direction_bone->SetLocalPosition({x, 0, 0});
    if (shaft)
        shaft->SetLocalScale({std::max(initialPosX - x, 0.f), 1, 1});
}

} // namespace Orvik::Hexmap
