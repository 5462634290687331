/*
 * Finds which way a flat polygon faces and cuts it into triangles by clipping ears. The cutting
 * measures its turns against that normal, so it works for either winding and in any plane.
 */
#include "engine/models/Polygon.h"

#include <algorithm>
#include <numeric>

Vec3 Polygon::Normal(std::span<const Vec3> corners) {
    Vec3 sum{0};
    // A fan from the first corner. In a concave polygon some of its triangles face the other way
    // and cancel the surplus.
    for (size_t i = 2; i < corners.size(); ++i)
        sum += glm::cross(corners[i - 1] - corners[0], corners[i] - corners[0]);
    return glm::length(sum) > 1e-10f ? glm::normalize(sum) : Math::zero;
}

std::vector<int> Polygon::Triangulate(std::span<const Vec3> corners) {
    const Vec3 normal = Normal(corners);
    const auto turn = [&](int a, int b, int c) {
        return glm::dot(glm::cross(corners[b] - corners[a], corners[c] - corners[a]), normal);
    };
    std::vector<int> left(corners.size()), triangles;
    std::iota(left.begin(), left.end(), 0);
    // Cuts off ears; where a whole round finds none the outline crosses itself, and any corner will do.
    for (size_t at = 0, misses = 0; left.size() >= 3; at = (at + 1) % left.size()) {
        const size_t middle = (at + 1) % left.size();
        const int a = left[at], b = left[middle], c = left[(at + 2) % left.size()];
        const auto inside = [&](int p) {
            // A corner on the line from c to a counts as inside, since the cut would run through
            // it.
            return p != a && p != b && p != c && turn(a, b, p) > 0 && turn(b, c, p) > 0 && turn(c, a, p) >= 0;
        };
        // `misses` counts corners passed over since the last cut. Reaching the number left forces
        // a cut, so the loop ends, and n corners give n - 2 triangles.
        if ((turn(a, b, c) <= 0 || std::ranges::any_of(left, inside)) && ++misses < left.size())
            continue;
        triangles.insert(triangles.end(), {a, b, c});
        left.erase(left.begin() + ptrdiff_t(middle));
        misses = 0;
    }
    return triangles;
}
