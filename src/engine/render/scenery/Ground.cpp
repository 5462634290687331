/*
 * Turns the patches and lands of a layout into one mesh, and drops much of what a higher, large
 * patch hides. BakeGround sorts the patches from the top down and picks the large ones as covers.
 * A large patch then gets at most one hole, under a single cover, and a land loses the level
 * triangles that a single cover hides. The outlines are closed without repeating their first
 * point, and the y of their points is the z of the world.
 */
#include "engine/render/scenery/Ground.h"

#include "engine/core/Random.h"
#include "engine/models/Polygon.h"

#include <numeric>

namespace {

using Patch = SceneryLayout::Patch;
using Outline = std::span<const Vec2>;

// In cells, so two neighbouring corners of the grid, one cell apart, cannot be pushed onto each
// other.
constexpr float unevenness = .3f;
constexpr int mostCells = 200;
/// A smaller patch hides too little to be worth the search.
constexpr float leastAreaOfACover = 6;
/// How far the flattest look reaches under a patch, for each unit that the patch lies higher.
constexpr float reachUnder = 4;

float Cross(Vec2 a, Vec2 b) {
    return a.x * b.y - a.y * b.x;
}

/// Its sign tells which way round the outline runs.
float AreaOf(Outline outline) {
    float twice = 0;
    for (size_t i = 0, last = outline.size() - 1; i < outline.size(); last = i++)
        twice += Cross(outline[last], outline[i]);
    return twice / 2;
}

// Counts the sides that cross the ray from the point towards positive x; an odd count means
// inside. It works for either way round and for concave outlines, and an empty outline holds
// nothing.
bool Holds(Outline outline, Vec2 point) {
    bool inside = false;
    for (size_t i = 0, last = outline.size() - 1; i < outline.size(); last = i++) {
        const Vec2 a = outline[last] - point, b = outline[i] - point;
        // A corner exactly at the height of the ray counts as below it, so a ray through a corner
        // shared by two sides is not counted twice where the outline passes through.
        inside ^= (a.y > 0) != (b.y > 0) && (Cross(a, b) > 0) == (b.y > 0);
    }
    return inside;
}

bool StaysAway(Outline outline, Vec2 point, float margin) {
    for (size_t i = 0, last = outline.size() - 1; i < outline.size(); last = i++) {
        const Vec2 side = outline[i] - outline[last], to = point - outline[last];
        // Clamping keeps the nearest place on the side itself, not on its extension. The tiny
        // addend keeps a side of no length from dividing by zero.
        const Vec2 gap = to - side * Math::Clamp01(glm::dot(to, side) / (glm::dot(side, side) + 1e-12f));
        if (glm::dot(gap, gap) < margin * margin)
            return false;
    }
    return true;
}

// Testing the inner corners alone would miss a notch of the outer outline that pokes in between
// two of them, so the outer corners must also stay out of the inner outline and away from it.
bool Encloses(Outline outer, Outline inner, float margin) {
    return std::ranges::all_of(inner,
                               [&](Vec2 p) { return Holds(outer, p) && StaysAway(outer, p, margin); }) &&
           std::ranges::all_of(outer,
                               [&](Vec2 p) { return !Holds(inner, p) && StaysAway(inner, p, margin); });
}

// A cover that lies .05 higher must reach at least .2 past the outline. One cover has to do it
// alone: two that hide it only together do not count.
bool Hides(const Patch& cover, Outline outline, float y) {
    return cover.y > y && Encloses(cover.points, outline, (cover.y - y) * reachUnder);
}

/// A part of the patch that is never seen: one of the covers, drawn together. May be empty.
std::vector<Vec2> HoleFor(const Patch& patch, std::span<const Patch> covers) {
    for (const Patch& cover : covers) {
        const Vec2 middle =
            std::accumulate(cover.points.begin(), cover.points.end(), Vec2(0)) / float(cover.points.size());
        // A cheap refusal before the search, which also skips the patch itself, since it is no
        // higher than itself.
        if (cover.y <= patch.y || !Holds(patch.points, middle))
            continue;
        // The largest share that fits wins. Under a square cover with corners at 5 and -5 that
        // lies .1 higher, the gap has to be .4: the share .95 leaves only .25, while .85 leaves
        // .75 and is taken.
        for (float share : {.95f, .85f, .7f}) {
            std::vector<Vec2> hole;
            for (Vec2 point : cover.points)
                hole.push_back(glm::mix(middle, point, share));
            if (Hides(cover, hole, patch.y) && Encloses(patch.points, hole, .01f))
                return hole;
        }
    }
    return {};
}

/// One outline that goes round the patch, over to the hole where that is nearest, round it and back.
std::vector<Vec2> Hollowed(std::vector<Vec2> outline, std::vector<Vec2> hole) {
    if (hole.empty())
        return outline;
    // The hole has to run the other way round than the patch, so that its area is taken off
    // instead of added.
    if ((AreaOf(outline) > 0) == (AreaOf(hole) > 0))
        std::ranges::reverse(hole);
    const auto nearest = [](std::vector<Vec2>& points, Vec2 to) {
        return std::ranges::min_element(points, {}, [&](Vec2 point) { return glm::distance(point, to); });
    };
    // First the corner of the hole nearest to the outline's first one, then the corner of the
    // outline nearest to that. Both lists are turned to begin there, which makes the bridge
    // between them.
    std::ranges::rotate(hole, nearest(hole, outline.front()));
    std::ranges::rotate(outline, nearest(outline, hole.front()));
    // Both rings are closed by repeating their first corner, so the bridge is walked once each
    // way: two rings of 4 corners become one outline of 10.
    outline.push_back(outline.front());
    hole.push_back(hole.front());
    outline.insert(outline.end(), hole.begin(), hole.end());
    return outline;
}

// The corners may come in either order, so callers need not care which way round a file lists a
// patch.
void AddFacingUp(Mesh& mesh, std::vector<Vec3> corners, Color color) {
    if (Polygon::Normal(corners).y < 0)
        std::ranges::reverse(corners);
    mesh.AddPolygon(corners, color);
}

void AddPatch(Mesh& mesh, const Patch& patch, std::span<const Patch> covers) {
    const bool large = std::abs(AreaOf(patch.points)) >= leastAreaOfACover;
    std::vector<Vec3> corners;
    for (Vec2 point : large ? Hollowed(patch.points, HoleFor(patch, covers)) : patch.points)
        corners.emplace_back(point.x, patch.y, point.y);
    AddFacingUp(mesh, corners, patch.color);
}

void AddLand(Mesh& mesh, const SceneryLayout::Land& land, std::span<const Patch> covers) {
    if (land.colors.empty())
        return;
    // Whole cells only: 20 units at a cell of 1.5 give 13. At least one cell and at most 200 a
    // side keep both tiny and huge lands within bounds.
    const glm::ivec2 cells =
        glm::clamp(glm::abs(land.to - land.from) / std::max(land.cell, .01f), 1.f, float(mostCells));
    Random chance;
    std::vector<Vec3> points;
    for (int row = 0; row <= cells.y; ++row) {
        for (int column = 0; column <= cells.x; ++column) {
            const Vec2 cell = Vec2(column, row) + chance.InsideUnitCircle() * unevenness;
            const Vec2 at = glm::mix(land.from, land.to, cell / Vec2(cells));
            // The height is taken at the shifted place, so unevenness moves a corner along the
            // slope and not off it. With a flatWidth of 10 and a slope of .5, a corner at x = 14
            // rises by 2.
            points.emplace_back(at.x, land.y + std::max(std::abs(at.x) - land.flatWidth, 0.f) * land.slope,
                                at.y);
        }
    }
    const auto add = [&](Vec3 a, Vec3 b, Vec3 c) {
        // Drawn before the test, so that leaving a triangle out does not shift the colours of
        // those after it.
        const Color color = chance.Pick(land.colors);
        const std::array<Vec2, 3> outline{{{a.x, a.z}, {b.x, b.z}, {c.x, c.z}}};
        const auto hides = [&](const Patch& cover) { return Hides(cover, outline, a.y); };
        // Hides compares one height only, so a triangle that is not level is kept.
        if (a.y != b.y || a.y != c.y || std::ranges::none_of(covers, hides))
            AddFacingUp(mesh, {a, b, c}, color);
    };
    for (int row = 0; row < cells.y; ++row) {
        for (int column = 0; column < cells.x; ++column) {
            const Vec3* near = &points[row * (cells.x + 1) + column];
            const Vec3* far = near + cells.x + 1;
            // Chooses the diagonal that splits the cell: 0 joins near[1] to far[0], 1 joins
            // near[0] to far[1]. The second triangle uses near[1 - slant] to share that same
            // diagonal.
            const int slant = chance.Range(0, 2);
            add(near[0], near[1], far[slant]);
            add(far[0], far[1], near[1 - slant]);
        }
    }
}

} // namespace

Mesh BakeGround(const SceneryLayout& layout) {
    const auto area = [](const Patch& patch) { return std::abs(AreaOf(patch.points)); };
    std::vector<Patch> patches = layout.patches, covers;
    std::ranges::stable_sort(patches, std::greater(), &Patch::y);
    std::ranges::copy_if(patches, std::back_inserter(covers),
                         [&](const Patch& patch) { return area(patch) >= leastAreaOfACover; });
    // HoleFor takes the first cover that fits, so the largest has to be asked first.
    std::ranges::stable_sort(covers, std::greater(), area);

    Mesh ground;
    for (const Patch& patch : patches)
        AddPatch(ground, patch, covers);
    for (const SceneryLayout::Land& land : layout.lands)
        AddLand(ground, land, covers);
    return ground;
}
