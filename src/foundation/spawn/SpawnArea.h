#pragma once

#include "engine/scene/Component.h"

/// Each coordinate is drawn between minus and plus `radius`, then scaled.
std::vector<Vec3> RandomPointsInBox(int count, float radius, Vec3 scale);

/// A box around the origin, stretched along a direction.
class SpawnArea {
public:
    SpawnArea(Vec3 axis, float radius) : axis(Math::Normalized(axis)), radius(radius) {}

    Vec3 GetPoint() const { return GetPoints(1).front(); }
    std::vector<Vec3> GetPoints(int count) const { return RandomPointsInBox(count, radius, axis); }

private:
    Vec3 axis;
    float radius;
};

struct Spawner {
    std::vector<SpawnArea> spawnAreas;
};

/// The settings of a `SpawnArea` in a scene.
class SpawnAreaData : public Component {
public:
    Vec3 axis{0};
    float radius = 0;

    void Fields(FieldVisitor& v) override;
};
