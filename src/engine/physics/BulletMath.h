/*
 * Converts vectors, rotations and transforms between the engine's types and Bullet's.
 */
#pragma once

#include "engine/core/Math.h"

#include <LinearMath/btTransform.h>

inline btVector3 ToBullet(Vec3 v) {
    return {v.x, v.y, v.z};
}

inline btTransform ToBullet(Vec3 position, Quat rotation) {
    /* Bullet takes w last, whereas `Quat` is built with w first. */
    return btTransform({rotation.x, rotation.y, rotation.z, rotation.w}, ToBullet(position));
}

inline Vec3 FromBullet(const btVector3& v) {
    return {v.x(), v.y(), v.z()};
}

inline Quat FromBullet(const btQuaternion& q) {
    return {q.w(), q.x(), q.y(), q.z()};
}
