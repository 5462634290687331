/*
 * Sails a model to a point in three stages that follow one another: turn, drive, coast. They run
 * as one task, share the current speed and read the frame time from the clock.
 */
#include "naval/ships/helm/Engine.h"

namespace Tessaron {

namespace {
// This engine goes by the usual thresholds, whatever its record says.
constexpr EngineData usual;
} // namespace

void Engine::Enable(Vec3 pos) {
    // Set before the task starts, because Rotate reads it each frame. The current speed is not
    // reset, so a new run begins with what the last one left.
    NextDirection = pos - render->Transform()->Position();
    sailing = StartTask(Sail(render->Transform(), pos));
}

void Engine::Disable() {
    sailing.reset();
    // A stopped task no longer reaches the end of Move, so the steam is turned off here.
    render->Disable();
}

Routine Engine::Sail(Ref<Node> model, Vec3 moveTo) {
    co_await Rotate(model);
    co_await Move(model, moveTo);
    co_await Inertion(model, moveTo);
}

Routine Engine::Rotate(Ref<Node> model) {
    while (Math::Angle(NextDirection, model->Forward()) >= usual.angleMinimal) {
        model->SetRotation(Math::RotateTowards(model->Rotation(), Math::LookRotation(NextDirection),
                                               data.speedRotate * The<Clock>().Delta()));
        co_await NextFrame();
    }
}

Routine Engine::Move(Ref<Node> model, Vec3 moveTo) {
    while (glm::distance(model->Position(), moveTo) > usual.distanceStartStop) {
        render->Enable();
        Advance(*model, moveTo, 2);
        co_await NextFrame();
    }
    render->Disable();
}

Routine Engine::Inertion(Ref<Node> model, Vec3 moveTo) {
    while (glm::distance(model->Position(), moveTo) >= usual.distanceMinMove) {
        // Braking at 1.4 top speeds a second would take full speed to nothing in about 0.7
        // seconds.
        Advance(*model, moveTo, -1.4f);
        co_await NextFrame();
    }
}

void Engine::Advance(Node& model, Vec3 moveTo, float push) {
    const float top = Speed != 0 ? Speed : data.speedMove, seconds = The<Clock>().Delta();
    // The lower limit is applied last, so it wins even over a smaller top speed and keeps the
    // coasting going.
    speedCurrent = std::max(usual.maxDeltaMove, std::min(top, speedCurrent + push * top * seconds));
    model.SetPosition(Math::MoveTowards(model.Position(), moveTo, speedCurrent * seconds));
}

} // namespace Tessaron
