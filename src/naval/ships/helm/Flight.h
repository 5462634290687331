#pragma once

#include "engine/scene/Node.h"
#include "engine/tweens/Curve.h"
#include "foundation/entity/ComponentEntity.h"

// The components of something that flies. No ship uses them.
namespace Tessaron {

/// Holds the point that its entity makes for.
class Navigator final : public ComponentEntityOf<Navigator> {
public:
    struct Data {
        Curve curveY;

        FIELDS(curveY)
    } data;
    struct State {
        Vec3 toPoint{0}, toDirection{0};
    } state;

    explicit Navigator(Data data) : data(std::move(data)) {}

    /// Nothing once the flyer is gone.
    void Update(const Ref<Node>& currentPoint, Vec3 targetPoint) {
        if (currentPoint)
            state.toPoint = targetPoint;
    }
};

/// Follows a flight from its start to a point above a target, which may move or vanish.
class HelicopterData final : public ComponentEntityOf<HelicopterData> {
public:
    struct Data {
        std::string id;
        float hightY = 0;

        FIELDS(id, hightY)
    } data;
    struct State {
        Ref<Node> mePosition, toPoint, fromPoint;
        float position01 = 0; ///< The share of the way that lies behind it.
        Vec3 targetPointWithY{0}, lastPositionTargetPoint{0};
    } state;

    HelicopterData(Data data, State state) : data(std::move(data)), state(std::move(state)) {}

    void Update();
};

} // namespace Tessaron
