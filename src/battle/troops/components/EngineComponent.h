#pragma once

#include "battle/MovementData.h"
#include "foundation/entity/TransformData.h"

struct EngineStateData {
    Vec3 moveTo{0};
    bool isStop = false;
    bool isRotate = false, isNoMove = false, isMove = false, isInertionMove = false;
    float speedMove = 0;     ///< The top speed.
    float powerMoveCurr = 0; ///< The speed it had in its last step.
};

/// Moves an entity to a goal: it turns on the spot until it faces it, speeds up, and slows down on arrival.
class EngineComponent : public ComponentEntityOf<EngineComponent> {
public:
    EngineData Data;
    EngineStateData State;

    explicit EngineComponent(const EngineData& data) : Data(data), State{.speedMove = data.speedMove} {}
    EngineComponent(const EngineData& data, const EngineStateData& state) : Data(data), State(state) {}

    /// Stops, and has the top speed of its record again.
    void Reset();
    /// One frame's step.
    void Update(TransformData* place);

private:
    void Drive(TransformData& place, float push);
};
