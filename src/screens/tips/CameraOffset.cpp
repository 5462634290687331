/*
 * Covers a share of the remaining way to the target offset in each frame.
 */
#include "screens/tips/CameraOffset.h"

COMPONENT(CameraOffset, smoothSpeed)

void CameraOffset::Update() {
    // The clamp keeps a long frame from overshooting: at speed 5, anything from 0.2 seconds on
    // lands on the target.
    currentOffset = glm::mix(currentOffset, targetOffset, Math::Clamp01(smoothSpeed * The<Clock>().Delta()));
    GetNode().SetPosition(initialPosition + currentOffset);
}
