/*
 * Brings an entity closer to `State.moveTo` frame by frame. Update derives the state's flags from
 * angle and distance, then either turns the entity or drives it, never both in one step. `isStop`
 * is set here but never cleared, so after `Reset` the owner has to clear it before anything moves.
 */
#include "battle/troops/components/EngineComponent.h"

void EngineComponent::Reset() {
    State.isStop = true;
    State.speedMove = Data.speedMove;
}

void EngineComponent::Update(TransformData* place) {
    if (!place || !place->transform || Data.speedMove == 0)
        State.isStop = true;
    if (State.isStop)
        return;

    const Vec3 way = State.moveTo - place->transform->Position();
    const Vec3 facing = place->transform->Forward();
    const auto& follows = Data.lockRotateAxis;
    // An axis that isn't followed keeps its present facing, so without y a higher goal doesn't
    // tilt the entity.
    const Vec3 wanted = Math::Normalized(
        {follows.x ? way.x : facing.x, follows.y ? way.y : facing.y, follows.z ? way.z : facing.z});
    const float distance = glm::length(way);

    State.isRotate = Math::Angle(wanted, facing) >= Data.angleMinimal;
    State.isNoMove = distance < Data.distanceMinMove;
    State.isMove = distance > Data.distanceStartStop;
    // With `distanceStartStop` 2 and `distanceMinMove` 0.5, an entity facing its goal speeds up at
    // 3, brakes at 1 and rests at 0.3.
    State.isInertionMove = !State.isMove && !State.isRotate && !State.isNoMove;

    if (!State.isRotate) {
        if (State.isMove || State.isInertionMove)
            Drive(*place, State.isMove ? 2 : -2);
    } else if (!State.isNoMove) {
        const float turn = glm::radians(Data.speedRotate) * The<Clock>().Delta();
        place->NewRotateWithFilter(Math::RotateTowards(facing, wanted, turn, 1000));
    }
}

/// `push` is in top speeds a second.
void EngineComponent::Drive(TransformData& place, float push) {
    const float seconds = The<Clock>().Delta();
    const float speed = State.powerMoveCurr + push * State.speedMove * seconds;
    // The lower bound is applied last, so braking never takes the speed below `maxDeltaMove`.
    State.powerMoveCurr = std::max(Data.maxDeltaMove, std::min(State.speedMove, speed));
    place.NewPositionWithFilter(
        Math::MoveTowards(place.transform->Position(), State.moveTo, State.powerMoveCurr * seconds));
}
