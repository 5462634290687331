#include "settlement/base/TipPointer.h"

#include "engine/render/Camera.h"

COMPONENT(TipPointer, target)

void TipPointer::LateUpdate() {
    if (const auto camera = Camera::Main(); camera && target)
        GetNode().SetPosition({Vec2(camera->WorldToScreenPoint(target->Position())), 0});
}
