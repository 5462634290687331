#pragma once

#include "engine/core/Math.h"

#include <memory>
#include <optional>
#include <vector>

class dtNavMesh;
class dtNavMeshQuery;

/// Level ground with holes in it, baked for walkers of one radius.
class NavMesh {
public:
    /// The corners of a convex figure, in order.
    using Outline = std::vector<Vec3>;

    struct Plan {
        Outline ground;
        std::vector<Outline> holes;
        float walkerRadius = 0;
        float cellSize = 0;
    };

    /// Throws `std::runtime_error` for ground that is too fine or too large to bake.
    explicit NavMesh(const Plan& plan);
    ~NavMesh();

    std::optional<Vec3> NearestPoint(Vec3 point, float maxDistance) const;
    /// The corners of the way, its start first. To a goal that cannot be reached it leads as near as it can.
    std::vector<Vec3> FindPath(Vec3 from, Vec3 to) const;

private:
    float level;
    float span = 0;
    std::unique_ptr<dtNavMesh> mesh;
    std::unique_ptr<dtNavMeshQuery> query; ///< Null where nothing is left to walk on.
};
