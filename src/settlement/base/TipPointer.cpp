/*
 * Projects the world target to the screen in each late update and puts the pointer there. Once the
 * tip is shown and no button is held, it checks a single time whether the target is in sight, and
 * if not, switches on `view`; hiding the tip allows a new check.
 */
#include "settlement/base/TipPointer.h"

#include "engine/Display.h"
#include "engine/input/Input.h"
#include "engine/render/Camera.h"
#include "screens/tips/TipBase.h"

COMPONENT(TipPointer, target, view, sightFrom, sightTo)

namespace {
constexpr float edge = 0.06f;
}

void TipPointer::Awake() {
    tip = GetNode().GetInParents<TipBase>();
    if (tip)
        tip->onHidden.Add(*this, [this] { hasLooked = false; });
}

void TipPointer::LateUpdate() {
    if (const auto camera = Camera::Main(); camera && target) {
        GetNode().SetPosition({Vec2(camera->WorldToScreenPoint(target->Position())), 0});
        if (view && !hasLooked && tip && tip->IsShown() && !The<Input>().ButtonHeld())
            TurnCamera();
    }
}

bool TipPointer::IsInSight() const {
    const Vec2 at = Vec2(GetNode().Position()) / The<Display>().size;
    return at.x > edge && at.x < 1 - edge && at.y > sightFrom && at.y < sightTo;
}

void TipPointer::TurnCamera() {
    hasLooked = true;
    if (IsInSight())
        return;
    // Switched off first, so that `OnEnable` runs even if it was already on.
    view->SetActive(false);
    view->SetActive(true);
}
