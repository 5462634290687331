#pragma once

#include "foundation/spawn/SpawnAreaCircle.h"

/// Circles to draw from, one for each building that produces.
class SpawnAreaPoints {
public:
    explicit SpawnAreaPoints(SpawnAreaCircleData data) : data(data) {}

    /// Starts anew, with a circle for each root that carries a `SpawnAreaCircleSettings`.
    void RefreshAreas(SpawnAreaCircleData circleData, const std::vector<Ref<Node>>& rootAreas);
    /// The centre is the first `SpawnAreaCircleSettings` in or below the node; without one, the node itself.
    void Add(int id, const Ref<Node>& transform);
    /// Every circle of that id.
    void Remove(int id);
    void Clear() { spawnPoints.clear(); }
    int Count() const { return static_cast<int>(spawnPoints.size()); }

    /// Null when there is none.
    Ref<SpawnAreaCircle> GetRandomArea() const;
    /// Tries up to three times for another circle than it gave last, whatever `unique` says.
    Ref<SpawnAreaCircle> GetRandomArea(bool unique);
    /// Zero when there is no circle.
    Vec3 GetRandomPoint() const;

private:
    OwnedList<SpawnAreaCircle> spawnPoints;
    SpawnAreaCircleData data;
    Ref<SpawnAreaCircle> lastSpawnArea;
};
