#pragma once

#include "battle/MovementData.h"
#include "engine/time/RoutineTask.h"
#include "naval/ships/views/EngineSteamRender.h"

namespace Tessaron {

/// An engine that needs no entity, for benches: it turns a model to a point, drives it there and lets it
/// coast.
class Engine final : public Tracked {
public:
    float Speed = 0; ///< With 0, that of the record.
    Vec3 NextDirection{0};

    Engine(const Ref<Node>& model, const EngineData& data)
        : data(data), render(Make<EngineSteamRender>(model)) {}

    void Enable(Vec3 pos);
    void Disable();

private:
    Routine Sail(Ref<Node> model, Vec3 moveTo);
    Routine Rotate(Ref<Node> model);
    Routine Move(Ref<Node> model, Vec3 moveTo);
    Routine Inertion(Ref<Node> model, Vec3 moveTo);
    /// `push` is in top speeds a second.
    void Advance(Node& model, Vec3 moveTo, float push);

    EngineData data;
    Owned<EngineSteamRender> render;
    float speedCurrent = 0;
    Task sailing;
};

} // namespace Tessaron
