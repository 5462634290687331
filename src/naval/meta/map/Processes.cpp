/*
 * Moves, zooms and turns things a little further with each call of an Update. Moves, zooms and
 * plain turns add to a progress by speed and frame time and blend between two ends with it. The
 * following process keeps no progress, but starts each step from where its node looks now.
 */
#include "naval/meta/map/Processes.h"

#include "engine/render/Camera.h"
#include "platform/time/Clock.h"

namespace Tessaron {

Ref<MoveProcess> MoveProcess::Holding(const Ref<TransformData>& obj, MoveData data) {
    const Vec3 here = obj->transform->Position();
    return obj->GetEntity()->Add<MoveProcess>(data, State{here, here})->Run([obj](MoveProcess& move) {
        move.Update(*obj);
    });
}

void MoveProcess::Update(TransformData& obj) {
    // Equal ends would make the distance below zero, so such a move counts as done at once.
    // Otherwise a speed of 5 over a way of 20 adds 0.25 a second.
    if (Math::Same(state.from, state.to))
        state.progress = 1;
    else
        state.progress += data.speed * The<Clock>().Delta() / glm::distance(state.from, state.to);
    obj.NewPositionWithFilter(Math::Lerp(state.from, state.to, state.progress));
}

void MoveProcess::Update(TransformData& obj, const TransformData& target) {
    state.progress += data.speed * The<Clock>().Delta();
    obj.NewPositionWithFilter(Math::Lerp(target.transform->Position(), state.to, state.progress));
}

void ZoomProcess::Update(Camera& camera) {
    state.progress += data.speed * The<Clock>().Delta();
    camera.fieldOfView = Math::Lerp(state.from, state.to, state.progress);
}

void FollowProcess::Update() {
    if (!state.target)
        return;
    const Vec3 ahead = state.me->Forward(), wanted = state.target->Position() - state.me->Position();
    if (Math::Angle(ahead, wanted) == 0)
        return;
    // At 90 degrees a second, a frame of 0.05 seconds allows a step of about 0.079 radians.
    const float step = glm::radians(data.speed) * The<Clock>().Delta();
    state.me->SetRotation(Math::LookRotation(Math::RotateTowards(ahead, wanted, step, 0)));
}

void RotateProcess::TurnFrom(Vec3 from, TransformData& obj) {
    state.progress += data.speed * The<Clock>().Delta();
    obj.NewRotateWithFilter(Math::Lerp(from, state.to, state.progress));
}

} // namespace Tessaron
