/*
 * Blends two saved states and sets the node from the result and the initial position and rotation.
 * Both resets stop the run first, and that also sets the next direction.
 */
#include "app/poses/TweenTransform.h"

#include "engine/scene/Node.h"

COMPONENT_AFTER(TweenTransform, PosePlayer, initialPosition, initialRotation, initialScale, savedStates)

void TweenTransform::ResetToFirstState() {
    // True only if there is a pose, which front() needs.
    if (StopFacing(true))
        Show({savedStates.front().offsetPosition, savedStates.front().offsetRotation, initialScale});
}

void TweenTransform::ResetToLastState() {
    if (StopFacing(false))
        Show(savedStates.back());
}

void TweenTransform::ShowBetween(size_t from, size_t to, float t) {
    const auto &a = savedStates.at(from), &b = savedStates.at(to);
    Show({Math::Lerp(a.offsetPosition, b.offsetPosition, t),
          Math::Slerp(a.offsetRotation, b.offsetRotation, t), Math::Lerp(a.scaleOffset, b.scaleOffset, t)});
}

void TweenTransform::Show(const ObjectState& pose) const {
    GetNode().SetOffset(initialPosition + pose.offsetPosition);
    GetNode().SetLocalRotation(initialRotation * pose.offsetRotation);
    // The initial scale plays no part here; only ResetToFirstState passes it in.
    GetNode().SetLocalScale(pose.scaleOffset);
}
