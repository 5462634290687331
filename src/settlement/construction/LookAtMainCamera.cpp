/*
 * Looks up the main camera anew in each late update, so a change of camera is followed; without
 * one, the node keeps its direction.
 */
#include "settlement/construction/LookAtMainCamera.h"

#include "engine/render/Camera.h"
#include "engine/scene/Node.h"
#include "platform/Console.h"

COMPONENT(LookAtMainCamera, offset)

void LookAtMainCamera::Start() {
    if (!Camera::Main())
        Console::Warning(
            "Main Camera not found. Ensure a camera with the tag 'MainCamera' exists in the scene.");
}

void LookAtMainCamera::LateUpdate() {
    if (const auto camera = Camera::Main())
        GetNode().LookAt(camera->GetNode().Position() + offset);
}
