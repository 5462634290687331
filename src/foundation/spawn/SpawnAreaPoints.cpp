/*
 * Keeps the circles that things may spawn in, and draws one at random. RefreshAreas replaces the
 * whole set, while Add and Remove change it building by building. The draw with a parameter
 * remembers its result in order to avoid giving it twice running; the other draw has no such
 * memory.
 */
#include "foundation/spawn/SpawnAreaPoints.h"

#include "engine/core/Random.h"

// The marker must be on the root itself, and roots without one are skipped. The circle's id is
// that of the marker component. `circleData` serves these circles alone: Add goes on using the
// data from the constructor.
void SpawnAreaPoints::RefreshAreas(SpawnAreaCircleData circleData, const std::vector<Ref<Node>>& rootAreas) {
    Clear();
    for (const auto& root : rootAreas)
        if (const auto marker = root->Get<SpawnAreaCircleSettings>())
            spawnPoints.push_back(Make<SpawnAreaCircle>(marker->Id(), circleData, root));
}

// Ids aren't checked for duplicates, so adding one twice makes two circles, which Remove takes
// together.
void SpawnAreaPoints::Add(int id, const Ref<Node>& transform) {
    const auto marker = transform->GetInChildren<SpawnAreaCircleSettings>();
    spawnPoints.push_back(Make<SpawnAreaCircle>(id, data, marker ? Ref<Node>(marker->GetNode()) : transform));
}

void SpawnAreaPoints::Remove(int id) {
    std::erase_if(spawnPoints, [id](const auto& circle) { return circle->ID == id; });
}

Ref<SpawnAreaCircle> SpawnAreaPoints::GetRandomArea() const {
    if (spawnPoints.empty())
        return {};
    return The<Random>().Pick(spawnPoints);
}

Ref<SpawnAreaCircle> SpawnAreaPoints::GetRandomArea(bool) {
    auto drawn = GetRandomArea();
    // The tries are limited so that a set with one circle still answers, with that same circle.
    // Among n equally likely circles a repeat needs three draws of the last one: with 2 that is
    // 1/8.
    for (int again = 0; again < 2 && drawn == lastSpawnArea; ++again)
        drawn = GetRandomArea();
    return lastSpawnArea = drawn;
}

// Leaves `lastSpawnArea` as it is, but moves the drawn circle on to the next point of its cross.
Vec3 SpawnAreaPoints::GetRandomPoint() const {
    const auto circle = GetRandomArea();
    return circle ? circle->GetPoint() : Math::zero;
}
