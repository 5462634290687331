#include "settlement/base/TipPointer.h"

#include "engine/Display.h"
#include "engine/input/Input.h"
#include "engine/render/Camera.h"
#include "screens/tips/TipBase.h"

COMPONENT(TipPointer, target, view, sightFrom, sightTo)

namespace {

constexpr double secondsToLookElsewhere = 10;
constexpr float edge = 0.06f;

} // namespace

void TipPointer::OnEnable() {
    secondsAway = secondsToLookElsewhere;
    LateUpdate();
}

void TipPointer::LateUpdate() {
    if (const auto camera = Camera::Main(); camera && target) {
        GetNode().SetPosition({Vec2(camera->WorldToScreenPoint(target->Position())), 0});
        if (view)
            KeepInSight();
    }
}

bool TipPointer::IsInSight() const {
    const Vec2 at = Vec2(GetNode().Position()) / The<Display>().size;
    return at.x > edge && at.x < 1 - edge && at.y > sightFrom && at.y < sightTo;
}

bool TipPointer::IsTipShown() const {
    const auto tip = GetNode().GetInParents<TipBase>();
    return tip && tip->IsShown();
}

void TipPointer::KeepInSight() {
    if (!IsTipShown())
        secondsAway = secondsToLookElsewhere;
    else if (IsInSight())
        secondsAway = 0;
    else if (!The<Input>().ButtonHeld() && (secondsAway += The<Clock>().Delta()) >= secondsToLookElsewhere) {
        secondsAway = 0;
        view->SetActive(false);
        view->SetActive(true);
    }
}
