/*
 * Bakes level ground with holes into a Detour navigation mesh and answers nearest points and paths
 * on it. The constructor runs the Recast steps in their fixed order, from height field through
 * regions and contours to polygons, and hands the result to Detour; a failing step throws. Ground
 * that bakes to no polygon leaves the query null, and both lookups then answer with nothing. The
 * mesh rounds heights to cells, so results are set back to the ground's own level.
 */
#include "engine/navigation/NavMesh.h"

#include <array>
#include <stdexcept>

#include <recastnavigation/DetourNavMesh.h>
#include <recastnavigation/DetourNavMeshBuilder.h>
#include <recastnavigation/DetourNavMeshQuery.h>
#include <recastnavigation/Recast.h>

namespace {

constexpr float cellHeight = 0.1f;
constexpr int headroomCells = 3;
constexpr int mostPolygonsOfPath = 256;

void Must(bool succeeded) {
    if (!succeeded)
        throw std::runtime_error("the walkable ground cannot be baked");
}

Bounds BoundsOf(const NavMesh::Outline& outline) {
    Bounds bounds{outline.at(0), {0, 1, 0}};
    for (const Vec3 corner : outline)
        bounds.Encapsulate(corner);
    return bounds;
}

void MarkWalkable(rcContext& context, const NavMesh::Plan& plan, rcCompactHeightfield& cells) {
    const Vec3 min = BoundsOf(plan.ground).Min() - plan.cellSize,
               max = BoundsOf(plan.ground).Max() + plan.cellSize;
    int width = 0, depth = 0;
    rcCalcGridSize(&min.x, &max.x, plan.cellSize, &width, &depth);
    Must(width <= 4096 && depth <= 4096);

    rcHeightfield field;
    Must(rcCreateHeightfield(&context, field, width, depth, &min.x, &max.x, plan.cellSize, cellHeight));
    const auto& ground = plan.ground;
    // The outline is cut into a fan from its first corner, which works for convex figures: four
    // corners give 0, 1, 2 and 0, 2, 3.
    for (size_t i = 2; i < ground.size(); ++i)
        Must(rcRasterizeTriangle(&context, &ground[0].x, &ground[i - 1].x, &ground[i].x, RC_WALKABLE_AREA,
                                 field));
    Must(rcBuildCompactHeightfield(&context, headroomCells, 1, field, cells));

    // Holes are taken out before the erosion, so that the walker's radius is kept from their edges
    // too and not just from the rim.
    for (const auto& hole : plan.holes)
        rcMarkConvexPolyArea(&context, &hole.front().x, static_cast<int>(hole.size()), min.y, max.y,
                             RC_NULL_AREA, cells);
    // Rounded up: a radius of 0.12 on cells of 0.05 is 2.4, so 3 cells go.
    Must(rcErodeWalkableArea(&context, Math::CeilToInt(plan.walkerRadius / plan.cellSize), cells));
}

void BakePolygons(const NavMesh::Plan& plan, rcPolyMesh& polygons) {
    rcContext context(false);
    rcCompactHeightfield cells;
    MarkWalkable(context, plan, cells);
    Must(rcBuildDistanceField(&context, cells) && rcBuildRegions(&context, cells, 0, 4, 400));
    rcContourSet contours;
    Must(rcBuildContours(&context, cells, 1.0f, 0, contours));
    Must(rcBuildPolyMesh(&context, contours, DT_VERTS_PER_POLYGON, polygons));
    // The default query filter passes only polygons with some flag set, and Recast leaves the
    // flags at 0.
    std::fill_n(polygons.flags, polygons.npolys, 1);
}

dtNavMeshCreateParams Describe(const rcPolyMesh& polygons) {
    dtNavMeshCreateParams params{};
    params.verts = polygons.verts;
    params.vertCount = polygons.nverts;
    params.polys = polygons.polys;
    params.polyAreas = polygons.areas;
    params.polyFlags = polygons.flags;
    params.polyCount = polygons.npolys;
    params.nvp = polygons.nvp;
    params.cs = polygons.cs;
    params.ch = polygons.ch;
    params.walkableClimb = 1;
    std::copy_n(polygons.bmin, 3, params.bmin);
    std::copy_n(polygons.bmax, 3, params.bmax);
    return params;
}

/// The polygon nearest to a point, and the point moved onto it; 0 for none.
dtPolyRef Snap(const dtNavMeshQuery& query, Vec3& point, float reach) {
    const dtQueryFilter all;
    const Vec3 from = point, extents{reach, 1, reach};
    dtPolyRef polygon = 0;
    query.findNearestPoly(&from.x, &extents.x, &all, &polygon, &point.x);
    return polygon;
}

} // namespace

NavMesh::NavMesh(const Plan& plan)
    : level(plan.ground.at(0).y), span(glm::length(BoundsOf(plan.ground).Size())) {
    Must(plan.cellSize > 0);
    rcPolyMesh polygons;
    BakePolygons(plan, polygons);
    if (polygons.npolys == 0)
        return;

    auto params = Describe(polygons);
    unsigned char* bytes = nullptr;
    int size = 0;
    Must(dtCreateNavMeshData(&params, &bytes, &size));
    mesh = std::make_unique<dtNavMesh>();
    query = std::make_unique<dtNavMeshQuery>();
    // With this flag the mesh owns the bytes and frees them with itself.
    Must(dtStatusSucceed(mesh->init(bytes, size, DT_TILE_FREE_DATA)) &&
         dtStatusSucceed(query->init(mesh.get(), 2048)));
}

NavMesh::~NavMesh() = default;

std::optional<Vec3> NavMesh::NearestPoint(Vec3 point, float maxDistance) const {
    Vec3 nearest{point.x, level, point.z};
    if (!query || !Snap(*query, nearest, maxDistance))
        return {};
    nearest.y = level;
    // The search covers a box, so a hit may lie beyond the distance: 0.9 off along both axes is
    // 1.27 away, too far for 1.
    return glm::distance(nearest, point) <= maxDistance ? std::optional(nearest) : std::nullopt;
}

std::vector<Vec3> NavMesh::FindPath(Vec3 from, Vec3 to) const {
    if (!query)
        return {};
    from.y = to.y = level;
    // From a start on the ground this takes in all of it, however far outside the goal lies.
    const float reach = span + glm::distance(from, to);
    const dtPolyRef first = Snap(*query, from, reach), last = Snap(*query, to, reach);

    const dtQueryFilter all;
    std::array<dtPolyRef, mostPolygonsOfPath> corridor;
    int count = 0;
    // For a goal that cannot be reached, Detour gives the corridor to the polygon it found nearest
    // to it. A zero reference is refused, and the count stays 0.
    query->findPath(first, last, &from.x, &to.x, &all, corridor.data(), &count, mostPolygonsOfPath);
    if (count == 0)
        return {};

    std::vector<Vec3> corners(mostPolygonsOfPath);
    // The count goes in as polygons and comes out as corners.
    query->findStraightPath(&from.x, &to.x, corridor.data(), count, &corners.front().x, nullptr, nullptr,
                            &count, mostPolygonsOfPath);
    corners.resize(static_cast<size_t>(count));
    for (auto& corner : corners)
        corner.y = level;
    return corners;
}
