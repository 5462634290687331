/*
 * Turns pointer drags over the ground into camera moves and hands them to the camera mode, which
 * decides whether they fit its area. BeginDrag remembers a pixel; Drag then casts that pixel and
 * the new one into the scene and shifts the camera by the difference between the two points.
 */
#include "battle/mode/camera/CameraBattleController.h"

#include "engine/input/Input.h"
#include "engine/physics/Physics.h"
#include "engine/render/Camera.h"
#include "engine/scene/Scene.h"

CameraBattleController::CameraBattleController(Owned<CameraBattleMode> camera) : cam(std::move(camera)) {
    // Set before the early return below, since direct moves need the area even where nothing can
    // be dragged.
    cam->SetupBoundMoveArea(The<Scene>().Find(areaName)->Get<Collider>()->WorldBounds());
    const auto cover = The<Scene>().Find("MouseCover(S)");
    if (!cover)
        return;
    InputInfo = Make<::InputInfo<Ref<CameraBattleController>>>(this, cover->Get<EventTrigger>());
    InputInfo->BeginDrag.Add(*this,
                             [this](const auto&, const PointerEvent& event) { BeginDrag(event.position); });
    InputInfo->Drag.Add(*this, [this](const auto&, const PointerEvent& event) { Drag(event.position); });
}

void CameraBattleController::SetupLocation(Vec3 position, const Bounds& areaForMove) {
    // The height stays that of the start node, whatever y is given.
    cam->SetPosition(position);
    cam->SetupBoundMoveArea(areaForMove);
}

void CameraBattleController::AddListeners(const std::vector<Ref<EventTrigger>>& listEvents) {
    for (const auto& trigger : listEvents) {
        trigger->Add(EventTrigger::Kind::BeginDrag, *this,
                     [this](const PointerEvent&) { BeginDrag(The<Input>().PointerPosition()); });
        trigger->Add(EventTrigger::Kind::Drag, *this,
                     [this](const PointerEvent&) { Drag(The<Input>().PointerPosition()); });
    }
}

void CameraBattleController::BeginDrag(Vec2 pixel) {
    if (Draggable)
        lastMousePos = startMousePos = pixel;
}

void CameraBattleController::Drag(Vec2 pixel) {
    if (!Draggable)
        return;
    // Old minus new, so the camera goes against the finger: from ground x 3 to x 5 it shifts by
    // -2. Both rays start from the camera's present pose, so a step that the area refused is not
    // made up later.
    cam->SetOffsetWorldSpace(PointUnder(lastMousePos) - PointUnder(pixel));
    lastMousePos = pixel;
    if (glm::distance(startMousePos, pixel) > 1)
        onDragDelta.Raise();
}

Vec3 CameraBattleController::PointUnder(Vec2 pixel) const {
    const Ray ray = cam->GetCamera()->ScreenPointToRay(pixel);
    const auto hit = The<Physics>().Ray(ray.origin, ray.direction);
    return hit ? hit->point : Math::zero;
}
