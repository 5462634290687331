#pragma once

#include "engine/core/Math.h"
#include "engine/core/Reactive.h"
#include "engine/time/Routine.h"

/// Routines that ease a value frame by frame. They notify in every frame.
namespace Tessaron::Vector3Extensions {

template <class T> using Shared = std::shared_ptr<Reactive<T>>;

struct MoveData {
    Vec3 to{0};
};
/// One request to ease a point.
struct MoveSpeedData {
    MoveData move;
    float speed = 0, accuracy = 0;
};

/// `speed` is in radians a second, `accuracy` in degrees.
Routine TranslateSpeedDirection(Shared<Vec3> currDirection, Vec3 nextDirection, float speed, float accuracy);
Routine TranslateSpeedPoint(Shared<Vec3> currPoint, Vec3 moveTo, float speed, float accuracy);
inline Routine TranslateSpeedPoint(Shared<Vec3> currPoint, const MoveSpeedData& request) {
    return TranslateSpeedPoint(std::move(currPoint), request.move.to, request.speed, request.accuracy);
}

/// The two swings never end. While the value is 0, `baseSpeed` stands in for it.
Routine ValueFloatIn(Shared<float> speed, float baseSpeed, float minimumSpeed);
Routine ValueFloatOut(Shared<float> speed, float baseSpeed, float minimumSpeed);

} // namespace Tessaron::Vector3Extensions
