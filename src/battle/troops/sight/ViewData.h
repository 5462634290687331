#pragma once

#include "engine/scene/Layer.h"

using PartTags = std::vector<std::string>;

/// What a unit or a gun may fight.
struct EnemyData {
    bool receiveFriendlyFire = true;
    PartTags parts;

    FIELDS(receiveFriendlyFire, parts)
};

struct ViewBoundAreaData {
    Vec3 boxSize{0}, boxOffset{0}; ///< In the axes of the view point.
    float sphereRadius = 0;        ///< Nothing farther away is seen, even in the box.
    LayerMask layerMask;
    /// How far up and down the lanes he sees those who stand in another one; 0: as far as all others.
    float asideReach = 0;

    FIELDS(boxSize, boxOffset, sphereRadius, layerMask, asideReach)
};

struct ViewConeAreaData {
    /// Compared with 90 times the cosine of an angle: 45 admits 60 degrees, 0 all that lies ahead.
    float angleDegree = 0;
    float radius = 0;

    FIELDS(angleDegree, radius)
};

struct ViewRayAreaData {
    float maxDistance = 0;
    LayerMask layerMask;
    float intervalCast = 1;

    FIELDS(maxDistance, layerMask, intervalCast)
};
