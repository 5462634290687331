/*
 * Turns the shape word and sizes of a part into faces that are not yet placed or coloured.
 * `Solid::Of` finds the word in a table, checks the number of sizes and runs the matching method
 * of a `Shaper`, which collects faces in its `solid`. The methods build on two makers, `Block` for
 * boxes and `Turn` for round things, or lay faces themselves. Faces go in through `Add`, which
 * drops those that have collapsed, so the makers need no special cases for points and missing
 * bevels.
 */
#include "engine/models/Solid.h"

#include "engine/models/Polygon.h"

#include <fmt/format.h>

#include <algorithm>

namespace {

constexpr float bevelShade = 1.1f, courseShade = .92f, stepShade = .85f;
constexpr int coarseSides = 6;

class Shaper {
public:
    Shaper(const ModelPart& part, bool coarse) : part(part), coarse(coarse) {}

    void Box() {
        const Vec3 size{Size(0), Size(1), Size(2)};
        // The fourth and fifth sizes are the width and depth of the top, so a box can taper to a
        // ridge or a point.
        const Vec2 top{Size(3, size.x), Size(4, size.z)};
        const bool roomy = size.x >= 16 && size.y >= 8 && size.z >= 12;
        const bool pointed = top.x == 0 || top.y == 0;
        // A top of no width has no room for a bevel: the inset would carry its corners past each
        // other.
        Block(Math::zero, size, top, pointed || coarse ? 0 : part.bevel.value_or(roomy ? 2 : 0));
    }

    void Cylinder() { Turn({{Size(0), 0}, {Size(1), Size(2)}}, Sides(3), !part.open); }

    void Lathe() { Turn(Outline(2), Sides(0), !part.open); }

    void Ball() {
        const float r = Size(0), h = Size(1, r);
        // The centre is at the origin, so half the ball lies below its foot. Both ends have radius
        // 0, where the quads shrink to triangles and no caps are needed.
        Turn({{0, -h}, {.72f * r, -.7f * h}, {r, 0}, {.72f * r, .7f * h}, {0, h}}, Sides(2), false);
    }

    void Roof() {
        const Vec3 ridge{0, Size(1), 0}, along{0, 0, Size(2) / 2};
        // A course is `thick` at its lower edge and `thin` at its upper one. With the default of 5
        // it thins to 1.75, and the next course starts at 5 again, which makes the step.
        const Vec3 thick{0, Size(4, 5), 0}, thin = thick * .35f;
        const int courses = Whole(Size(3), 1);
        for (float side : {-1.f, 1.f}) {
            const Vec3 eave{side * Size(0) / 2, 0, 0};
            AddFacing({eave - along, eave + along, ridge + along, ridge - along}, -Math::up, stepShade);
            for (int i = 0; i < courses; ++i) {
                const Vec3 low = glm::mix(eave, ridge, float(i) / courses);
                const Vec3 high = glm::mix(eave, ridge, float(i + 1) / courses);
                const float shade = i % 2 ? courseShade : 1;
                AddFacing(
                    {low + thick - along, low + thick + along, high + thin + along, high + thin - along},
                    Math::up, shade);
                // The upright front of the step. `eave` serves as a direction here, pointing
                // sideways away from the ridge.
                AddFacing({low - along, low + along, low + thick + along, low + thick - along}, eave,
                          stepShade);
                for (Vec3 end : {-along, along})
                    AddFacing({low + end, low + thick + end, high + thin + end, high + end}, end, shade);
            }
        }
    }

    void Spire() {
        const float r = Size(0), h = Size(1);
        const int skirts = Whole(Size(3), 1);
        const auto at = [&](int i) {
            const float t = float(i) / skirts;
            // The power makes the outline sag inwards: halfway up a spire of radius 10 it is 4.2,
            // not 5.
            return Vec2(r * std::pow(1 - t, 1.25f), t * h);
        };
        for (int i = 0; i < skirts; ++i) {
            // A skirt above the first starts wider and lower than the one below it ends, so it
            // hangs over. With radius 10 and height 20, the upper of two skirts starts at radius
            // 5.1 and height 9.3 instead of 4.2 and 10.
            const Vec2 overhang = i ? Vec2(.09f * r, -.035f * h) : Vec2(0);
            Turn({at(i) + overhang, at(i + 1)}, Sides(2), false, i % 2 ? courseShade : 1);
        }
    }

    void Merlons() {
        const float s = std::max(Size(2), 1.f);
        const auto count = [&](float length) {
            // With gaps as wide as the merlons, n of them fill (2n - 1) * s, which is solved for n
            // here. A length of 50 with s = 10 gives 3, centred at -20, 0 and 20. Other lengths
            // are rounded and the gaps take up the difference. At least 2 are needed, as the
            // placing below divides by the count less one.
            return Whole(std::max(std::round((length + s) / (2 * s)), 2.f), 2);
        };
        const int across = count(Size(0)), deep = count(Size(1));
        for (int i = 0; i < across; ++i)
            for (int j = 0; j < deep; ++j)
                if (i == 0 || j == 0 || i == across - 1 || j == deep - 1)
                    Block({(Size(0) - s) * (i / (across - 1.f) - .5f), 0,
                           (Size(1) - s) * (j / (deep - 1.f) - .5f)},
                          {s, Size(3), s}, {s, s}, 0);
    }

    void Extrusion() {
        std::vector<Vec3> front, back;
        for (Vec2 point : Outline(3))
            front.emplace_back(point, Size(0) / 2);
        // The outline may be written either way round. The sides below are added without a check
        // of their facing, so they rely on this order.
        if (Polygon::Normal(front).z < 0)
            std::ranges::reverse(front);
        for (Vec3 point : front)
            back.emplace_back(point.x, point.y, -point.z);
        for (size_t i = 0, last = front.size() - 1; i < front.size(); last = i++)
            Add({front[i], front[last], back[last], back[i]});
        Add(front);
        AddFacing(back, -Math::forward);
    }

    void Quad() {
        const float x = Size(0) / 2, y = Size(1) / 2;
        for (Vec3 facing : {Math::forward, -Math::forward})
            AddFacing({{-x, -y, 0}, {x, -y, 0}, {x, y, 0}, {-x, y, 0}}, facing);
    }

    Solid solid;

private:
    float Size(size_t index, float otherwise = 0) const {
        return index < part.sizes.size() ? part.sizes[index] : otherwise;
    }

    static int Whole(float count, int least) {
        // Checked before the fraction is cut off: 3.7 becomes 3, but 2.9 is refused where 3 is the
        // least.
        if (count < float(least) || count > 100)
            throw ModelError(fmt::format("expected a count of {} to 100", least));
        return int(count);
    }

    int Sides(size_t index) const {
        // The count is checked before it is lowered, so a coarse build refuses the same recipes as
        // a fine one. Coarse turns 12 sides into 6 and leaves 4 alone.
        const int sides = Whole(Size(index, 8), 3);
        return coarse ? std::min(sides, coarseSides) : sides;
    }

    const std::vector<Vec2>& Outline(size_t least) const {
        if (part.outline.size() < least)
            throw ModelError(fmt::format("expected at least {} points", least));
        return part.outline;
    }

    /// Corners that fall together count once, and a face without area is left out.
    void Add(std::vector<Vec3> corners, float shade = 1) {
        // `unique` compares neighbours, so the last corner is held against the first separately.
        // The side of a pyramid arrives as a quad whose two top corners coincide and leaves as a
        // triangle.
        corners.erase(std::unique(corners.begin(), corners.end(), Math::Same), corners.end());
        if (corners.size() > 1 && Math::Same(corners.front(), corners.back()))
            corners.pop_back();
        if (Polygon::Normal(corners) != Math::zero)
            solid.faces.push_back({std::move(corners), shade});
    }

    void AddFacing(std::vector<Vec3> corners, Vec3 outwards, float shade = 1) {
        // `outwards` need not be exact, as long as it lies on the outer side of the face; the
        // order of the corners is reversed when their normal disagrees.
        if (glm::dot(Polygon::Normal(corners), outwards) < 0)
            std::ranges::reverse(corners);
        Add(std::move(corners), shade);
    }

    void Block(Vec3 foot, Vec3 size, Vec2 top, float bevel) {
        // A bevel splits each corner into three points, one on each face that meets there.
        const auto point = [&](Vec3 corner, int face) {
            const Vec3 half = corner.y > 0 ? Vec3(top.x, size.y, top.y) / 2.f : size / 2.f;
            Vec3 inset(bevel);
            inset[face] = 0;
            return foot + Vec3(0, size.y / 2, 0) + corner * (half - inset);
        };
        for (int a = 0; a < 3; ++a) {
            const int b = (a + 1) % 3, c = (a + 2) % 3;
            const Mat4 axes(1);
            const Vec3 u = axes[b], v = axes[c];
            for (Vec3 n : {Vec3(axes[a]), -Vec3(axes[a])}) {
                AddFacing(
                    {point(n - u - v, a), point(n + u - v, a), point(n + u + v, a), point(n - u + v, a)}, n);
                // Pairing an axis with just the next one reaches each of the 12 edges once.
                // Without a bevel, the strips here and the corners below have no area, and `Add`
                // leaves them out.
                for (Vec3 edge : {n + u, n - u})
                    AddFacing(
                        {point(edge - v, a), point(edge + v, a), point(edge + v, b), point(edge - v, b)},
                        edge, bevelShade);
            }
        }
        for (int i = 0; i < 8; ++i) {
            // The three lowest bits of `i` choose the signs of x, y and z.
            const Vec3 corner(i & 1 ? 1 : -1, i & 2 ? 1 : -1, i & 4 ? 1 : -1);
            AddFacing({point(corner, 0), point(corner, 1), point(corner, 2)}, corner, bevelShade);
        }
    }

    void Turn(const std::vector<Vec2>& profile, int sides, bool caps, float shade = 1) {
        const float half = Math::pi / float(sides);
        const auto ring = [&](Vec2 point) {
            std::vector<Vec3> corners;
            // The radius is measured to the middle of a side, so the corners lie further out.
            // Radius 5 with 4 sides puts them at 7.07, which is a square of 10 whose sides are
            // square to the axes.
            const float radius = point.x / std::cos(half);
            for (int i = 0; i < sides; ++i)
                corners.emplace_back(radius * std::sin((2 * i - 1) * half), point.y,
                                     radius * std::cos((2 * i - 1) * half));
            return corners;
        };
        for (size_t level = 1; level < profile.size(); ++level) {
            const auto low = ring(profile[level - 1]), high = ring(profile[level]);
            // Nothing checks the facing here: the order of the corners points outwards for a
            // profile that runs from the bottom up.
            for (int i = 0, last = sides - 1; i < sides; last = i++)
                Add({low[last], low[i], high[i], high[last]}, shade);
        }
        if (!caps)
            return;
        AddFacing(ring(profile.front()), -Math::up);
        AddFacing(ring(profile.back()), Math::up);
    }

    const ModelPart& part;
    bool coarse;
};

struct Shape {
    std::string_view name;
    size_t leastSizes, mostSizes;
    void (Shaper::*make)();
};

// The range of sizes must fit what the method reads: a size that may be left out needs a fallback
// there, such as the 8 sides of a cylinder given 3 sizes.
constexpr Shape shapes[] = {
    {"box", 3, 5, &Shaper::Box},      {"cyl", 3, 4, &Shaper::Cylinder},  {"lat", 1, 1, &Shaper::Lathe},
    {"ball", 1, 3, &Shaper::Ball},    {"roof", 4, 5, &Shaper::Roof},     {"spire", 4, 4, &Shaper::Spire},
    {"cren", 4, 4, &Shaper::Merlons}, {"ext", 1, 1, &Shaper::Extrusion}, {"quad", 2, 2, &Shaper::Quad}};

} // namespace

Solid Solid::Of(const ModelPart& part, bool coarse) {
    const Shape* shape = std::ranges::find(shapes, part.shape, &Shape::name);
    if (shape == std::end(shapes))
        throw ModelError(fmt::format("there is no shape \"{}\"", part.shape));
    if (part.sizes.size() < shape->leastSizes || part.sizes.size() > shape->mostSizes)
        throw ModelError(fmt::format("expected {} to {} sizes", shape->leastSizes, shape->mostSizes));
    Shaper shaper(part, coarse);
    (shaper.*shape->make)();
    // A member of a local is not moved by itself, so without the `move` the faces would be copied.
    return std::move(shaper.solid);
}
