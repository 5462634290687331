#pragma once

#include "engine/time/RoutineTask.h"
#include "naval/ships/PartData.h"
#include "naval/ships/captains/Captain.h"

class PartObject;

namespace Tessaron {

/// Stops for good at the first part that lies ahead of either edge of the hull. Only a bench takes him
/// aboard.
class CapitanRemtoksmall final : public Captain {
public:
    Event<PartObject&> onDetectTarget;

    CapitanRemtoksmall(Ref<Node> model, const CapitanRemtoksmallData& data)
        : Captain(std::move(model)), data(data) {}

    void Activate(Side, bool) override { lookingTarget = StartTask(CheckObstacle()); }
    void Deactivate() override { lookingTarget.reset(); }
    Ref<PartObject> Target(Vec3 pos, Vec3 dir) const;

private:
    Routine CheckObstacle();

    CapitanRemtoksmallData data;
    Task lookingTarget;
};

} // namespace Tessaron
