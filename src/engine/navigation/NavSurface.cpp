/*
 * Bakes walkable rectangles on demand and finds the nearest walkable point among them. Surfaces
 * and obstacles enter a shared list each when enabled, and a change of an obstacle only raises a
 * counter there. A surface compares that counter with the one it baked at when its mesh is asked
 * for, so several changes in between cost it a single bake.
 */
#include "engine/navigation/NavSurface.h"

namespace {

/// All that were ever enabled and still exist.
struct Terrain {
    std::vector<Ref<NavSurface>> surfaces;
    std::vector<Ref<NavObstacle>> obstacles;
    int changes = 0;
};

template <class T> void Enlist(std::vector<Ref<T>>& list, T& newcomer) {
    // Dead entries go, and so does the newcomer's own, so that enabling it again lists it once.
    std::erase_if(list, [&](const auto& known) { return !known || known == &newcomer; });
    list.emplace_back(newcomer);
}

NavMesh::Outline Rectangle(const Node& node, Vec2 size) {
    NavMesh::Outline corners;
    for (const Vec2 side : {Vec2{-1, -1}, Vec2{-1, 1}, Vec2{1, 1}, Vec2{1, -1}})
        corners.push_back(node.TransformPoint(Vec3(side.x * size.x, 0, side.y * size.y) / 2.f));
    return corners;
}

} // namespace

COMPONENT(NavSurface, size, walkerRadius, cellSize)

void NavSurface::OnEnable() {
    Enlist(The<Terrain>().surfaces, *this);
}

const NavMesh& NavSurface::Mesh() {
    const auto& terrain = The<Terrain>();
    if (mesh && bakedChange == terrain.changes)
        return *mesh;

    NavMesh::Plan plan{Rectangle(GetNode(), size), {}, walkerRadius, cellSize};
    for (const auto& obstacle : terrain.obstacles)
        if (obstacle && obstacle->IsLive())
            plan.holes.push_back(Rectangle(obstacle->GetNode(), obstacle->size));
    bakedChange = terrain.changes;
    // Should the bake throw, the optional is left empty and the next call tries again.
    return mesh.emplace(plan);
}

std::optional<NavSurface::Spot> NavSurface::Nearest(Vec3 point, float maxDistance) {
    std::optional<Spot> nearest;
    for (const auto& surface : The<Terrain>().surfaces) {
        if (!surface || !surface->IsLive())
            continue;
        if (const auto found = surface->Mesh().NearestPoint(point, maxDistance)) {
            nearest = {*found, surface};
            // From here on a surface must be at least as near to take over.
            maxDistance = glm::distance(*found, point);
        }
    }
    return nearest;
}

COMPONENT(NavObstacle, size)

void NavObstacle::OnEnable() {
    Enlist(The<Terrain>().obstacles, *this);
    ++The<Terrain>().changes;
}

void NavObstacle::OnDisable() {
    // The entry stays listed; Mesh passes over it while it is not live.
    ++The<Terrain>().changes;
}

void NavObstacle::OnMoved() {
    if (IsLive())
        ++The<Terrain>().changes;
}
