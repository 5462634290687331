/*
 * Two components that place their node anew in every update, one by turning it to the camera and
 * one by moving it along with a target.
 */
#include "app/spare/props/Followers.h"

#include "engine/render/Camera.h"

COMPONENT(CameraFacingBillboardUpAxis, upAxis)
COMPONENT(KeepRelativePosition, targetObject)

void CameraFacingBillboardUpAxis::Update() {
    const auto camera = Camera::Main();
    if (!camera)
        return;
    const auto parent = GetNode().Parent();
    GetNode().LookAt(camera->GetNode().Position(),
                     parent ? parent->InverseTransformDirection(upAxis) : upAxis);
}

void KeepRelativePosition::Start() {
    // Points from the target to this node: with the node at 5 and the target at 2 it is 3, so a
    // target at 10 puts the node at 13.
    if (targetObject)
        initialOffset = GetNode().Position() - targetObject->Position();
}

void KeepRelativePosition::Update() {
    if (targetObject)
        GetNode().SetPosition(targetObject->Position() + initialOffset);
}
