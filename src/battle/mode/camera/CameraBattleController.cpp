#include "battle/mode/camera/CameraBattleController.h"

#include "engine/input/Input.h"
#include "engine/physics/Physics.h"
#include "engine/render/Camera.h"
#include "engine/scene/Scene.h"

CameraBattleController::CameraBattleController(Owned<CameraBattleMode> camera) : cam(std::move(camera)) {
    cam->SetupBoundMoveArea(The<Scene>().Find(areaName)->Get<Collider>()->WorldBounds());
    if (const auto cover = The<Scene>().Find("MouseCover(S)"))
        AddListeners({cover->Get<EventTrigger>()});
}

void CameraBattleController::SetupLocation(Vec3 position, const Bounds& areaForMove) {
    cam->SetPosition(position);
    cam->SetupBoundMoveArea(areaForMove);
}

void CameraBattleController::AddListeners(const std::vector<Ref<EventTrigger>>& listEvents) {
    for (const auto& trigger : listEvents) {
        trigger->Add(EventTrigger::Kind::BeginDrag, *this, [this](const PointerEvent&) { BeginDrag(); });
        trigger->Add(EventTrigger::Kind::Drag, *this, [this](const PointerEvent&) { Drag(); });
    }
}

void CameraBattleController::BeginDrag() {
    if (Draggable)
        lastMousePos = startMousePos = The<Input>().PointerPosition();
}

void CameraBattleController::Drag() {
    if (!Draggable)
        return;
    const Vec2 now = The<Input>().PointerPosition();
    cam->SetOffsetWorldSpace(PointUnder(lastMousePos) - PointUnder(now));
    lastMousePos = now;
    if (glm::distance(startMousePos, now) > 1)
        onDragDelta.Raise();
}

Vec3 CameraBattleController::PointUnder(Vec2 pixel) const {
    const Ray ray = cam->GetCamera()->ScreenPointToRay(pixel);
    const auto hit = The<Physics>().Ray(ray.origin, ray.direction);
    return hit ? hit->point : Math::zero;
}
