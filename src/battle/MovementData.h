#pragma once

#include "engine/fields/Fields.h"

/// A switch for each axis.
struct Bool3 {
    bool x = false, y = false, z = false;

    FIELDS(x, y, z)
};

/// How fast a troop or a ship moves and turns, and when it has arrived.
struct EngineData {
    float speedMove = 0;
    float speedRotate = 0;           ///< Degrees a second.
    float maxDeltaMove = 0.04f;      ///< The lowest speed while it moves at all.
    float distanceMinMove = 0.05f;   ///< Nearer to the goal it has arrived.
    float distanceStartStop = 0.15f; ///< Nearer to the goal it slows down.
    float angleMinimal = 0.1f;       ///< It moves only while it faces the goal within this.
    Bool3 lockRotateAxis;            ///< The axes on which it turns to the goal; with none it never turns.

    FIELDS(speedMove, speedRotate, maxDeltaMove, distanceMinMove, distanceStartStop, angleMinimal,
           lockRotateAxis)
};

/// The size of a body, and how far it feels ahead for obstacles.
struct SteerData {
    float velocity = 0;
    float contactObstacle = 1; ///< In lengths of the body.
    float sizeZBody = 1;
    float sizeXBody = 0.4f;

    FIELDS(velocity, contactObstacle, sizeZBody, sizeXBody)
};
