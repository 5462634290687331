#pragma once

#include "foundation/entity/TransformData.h"

class Camera;

namespace Tessaron {

// A process does nothing by itself: its owner runs it every frame, and changes its state to begin a new
// motion.

/// Glides a node from one point to another. A finished move keeps it there.
class MoveProcess : public ComponentEntityOf<MoveProcess> {
public:
    struct MoveData {
        float speed = 0; ///< Units a second.

        FIELDS(speed)
    };
    struct State {
        Vec3 from{0}, to{0};
        float progress = 0; ///< 1 or more once the move is done.
    };

    MoveData data;
    State state;

    MoveProcess(MoveData data, State state) : data(data), state(state) {}

    /// A running process on the entity of `obj`, which holds it where it is until the first `Go`.
    static Ref<MoveProcess> Holding(const Ref<TransformData>& obj, MoveData data);

    void Go(Vec3 from, Vec3 to) { state = {from, to}; }
    void Restart() { state.progress = 0; }
    void Update(TransformData& obj);
    /// Starts from wherever `target` is now, and takes the speed as shares of the way a second.
    void Update(TransformData& obj, const TransformData& target);
};

/// Changes a camera's field of view.
class ZoomProcess : public ComponentEntityOf<ZoomProcess> {
public:
    struct ZoomData {
        float speed = 0; ///< Shares of the zoom a second.

        FIELDS(speed)
    };
    struct State {
        float from = 0, to = 0;
        float progress = 0;
    };

    ZoomData data;
    State state;

    ZoomProcess(ZoomData data, State state) : data(data), state(state) {}

    void Update(Camera& camera);
};

/// Turns a node until it looks at another.
class FollowProcess : public ComponentEntityOf<FollowProcess> {
public:
    struct Data {
        float speed = 0; ///< Degrees a second.

        FIELDS(speed)
    };
    struct State {
        Ref<Node> target, me;
    };

    Data data;
    State state;

    FollowProcess(Data data, State state) : data(data), state(std::move(state)) {}

    void Update();
};

/// Turns a node from one direction to another.
class RotateProcess : public ComponentEntityOf<RotateProcess> {
public:
    struct RotateData {
        float speed = 0; ///< Shares of the turn a second.

        FIELDS(speed)
    };
    struct State {
        Vec3 from{0}, to{0};
        float progress = 0;
    };

    RotateData data;
    State state;

    RotateProcess(RotateData data, State state) : data(data), state(state) {}

    void Restart() { state.progress = 0; }
    void Update(TransformData& obj) { TurnFrom(state.from, obj); }
    void Update(TransformData& obj, const TransformData& target) {
        TurnFrom(target.transform->Position(), obj);
    }

private:
    void TurnFrom(Vec3 from, TransformData& obj);
};

} // namespace Tessaron
