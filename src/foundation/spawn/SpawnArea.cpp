/*
 * Draws random points in a box around the origin, for SpawnArea and SpawnAreaCircle alike.
 */
#include "foundation/spawn/SpawnArea.h"

#include "engine/core/Random.h"

COMPONENT(SpawnAreaData, axis, radius)

std::vector<Vec3> RandomPointsInBox(int count, float radius, Vec3 scale) {
    // Each coordinate has a draw of its own, so the points fill a box and not a ball. Radius 2
    // with scale (1, 0.5, 1) gives x and z within 2 and y within 1 of zero. A count of zero or
    // less gives an empty list.
    const auto draw = [radius] { return The<Random>().Range(-radius, radius); };
    std::vector<Vec3> points;
    for (int i = 0; i < count; ++i)
        points.push_back(Vec3{draw(), draw(), draw()} * scale);
    return points;
}
