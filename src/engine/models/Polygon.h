#pragma once

#include "engine/core/Math.h"

#include <span>
#include <vector>

namespace Polygon {

/// Of length 1, on the side from which the corners run clockwise; zero for a polygon without area.
Vec3 Normal(std::span<const Vec3> corners);
/// Three indices into `corners` for each triangle, running the same way round as the polygon.
std::vector<int> Triangulate(std::span<const Vec3> corners);

} // namespace Polygon
