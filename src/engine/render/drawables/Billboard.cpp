/*
 * Gives the node the main camera's rotation; without a main camera nothing changes.
 */
#include "engine/render/drawables/Billboard.h"

#include "engine/render/Camera.h"
#include "engine/scene/Node.h"

REGISTER_COMPONENT(Billboard);

void Billboard::LateUpdate() {
    if (const auto camera = Camera::Main())
        GetNode().SetRotation(camera->GetNode().Rotation());
}
