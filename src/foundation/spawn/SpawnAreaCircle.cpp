/*
 * Gives points around a node in two ways: GetLocalPoint walks a cross and moves a counter on,
 * while the const methods draw at random in a box and leave the counter alone. The node's position
 * is read at each call, so the points follow a node that moves, but not its rotation.
 */
#include "foundation/spawn/SpawnAreaCircle.h"

#include "foundation/spawn/SpawnArea.h"

COMPONENT(SpawnAreaCircleSettings, data, overrideGlobalData)

Vec3 SpawnAreaCircle::GetLocalPoint() {
    constexpr std::array<Vec3, 4> cross{{{-1, 0, 0}, {1, 0, 0}, {0, 0, -1}, {0, 0, 1}}};
    // The height is added after the radius is applied, so it depends on the scale alone. With
    // radius 2 and scale (1, 0.5, 1) the first point is (-2, 1, 0) scaled, which is (-2, 0.5, 0).
    return (cross[numPoint++ % cross.size()] * data.radius + Math::up) * data.axisScale;
}

Vec3 SpawnAreaCircle::GetPointRandom() const {
    return GetPoints(1).front();
}

std::vector<Vec3> SpawnAreaCircle::GetLocalPoints(int count) const {
    return RandomPointsInBox(count, data.radius, data.axisScale);
}

std::vector<Vec3> SpawnAreaCircle::GetPoints(int count) const {
    auto points = GetLocalPoints(count);
    for (auto& point : points)
        point += center->Position();
    return points;
}
