/*
 * Checks that BakeGround leaves out enough hidden ground without changing what is seen. Slanting
 * looks are sent through the baked ground and through the same layout baked in pieces, and Sight
 * notes the highest level met and the number of layers passed. The heights must agree, and the
 * layers missing from the baked ground are the saving.
 */
#include "engine/render/scenery/Ground.h"

#include "engine/core/Random.h"
#include "engine/data/DataFolder.h"
#include "testing/HeadlessGame.h"

#include <doctest/doctest.h>

namespace {

/// What a look down meets on flat ground.
struct Sight {
    std::optional<float> highest;
    int layers = 0;

    /// The look passes `at` at the height 0, and goes `slant` sideways for each unit of height.
    void Add(const Mesh& ground, Vec2 at, Vec2 slant) {
        for (size_t i = 0; i < ground.indices.size(); i += 3) {
            const auto corner = [&](size_t n) { return ground.vertices[ground.indices[i + n % 3]].position; };
            // One corner gives the height of the whole triangle, which holds for level ground
            // only.
            const float y = corner(0).y;
            const Vec3 point(at.x + slant.x * y, y, at.y + slant.y * y);
            const auto isInside = [&](size_t side) {
                // Positive for all three sides means that the point is inside a triangle that
                // faces up; one facing down is not counted.
                return glm::cross(corner(side + 1) - corner(side), point - corner(side)).y > 0;
            };
            if (isInside(0) && isInside(1) && isInside(2)) {
                highest = std::max(y, highest.value_or(y));
                ++layers;
            }
        }
    }
};

/// Each alone, so that none can hide another.
std::vector<Mesh> PiecesOf(const SceneryLayout& layout) {
    // The lands can share one mesh because only patches hide anything.
    std::vector<Mesh> pieces{BakeGround({.lands = layout.lands})};
    for (const SceneryLayout::Patch& patch : layout.patches)
        pieces.push_back(BakeGround({.patches = {patch}}));
    return pieces;
}

} // namespace

TEST_CASE("of a heap of ground much is left out, and nothing that a slanting look could see") {
    const HeadlessGame game;
    const std::pair<std::string, int> layouts[] = {
        {"island", 600}, {"sea_island", 150}, {"battlefield", 100}, {"sea_field", 0}};
    for (const auto& [name, leastSpared] : layouts) {
        INFO(name);
        const auto layout = The<DataFolder>().Read<SceneryLayout>("layouts/" + name + ".json");
        const Mesh ground = BakeGround(layout);
        const std::vector<Mesh> pieces = PiecesOf(layout);
        Random chance;
        int differences = 0, layersSpared = 0;
        for (int look = 0; look < 300; ++look) {
            // A look goes at most 3 sideways for each unit of height, less than the 4 that
            // BakeGround allows for.
            const Vec2 at = chance.InsideUnitCircle() * Vec2(7, 11), slant = chance.InsideUnitCircle() * 3.f;
            Sight baked, whole;
            baked.Add(ground, at, slant);
            for (const Mesh& piece : pieces)
                whole.Add(piece, at, slant);
            // Exact comparison works because baking leaves the heights of level ground as they
            // are. Two looks that meet nothing also agree.
            differences += baked.highest != whole.highest;
            layersSpared += whole.layers - baked.layers;
        }
        CHECK(differences == 0);
        // The least saving is a sum over 300 looks: 600 means two layers for each look on average,
        // and 0 asks only that no layers are added.
        CHECK(layersSpared >= leastSpared);
    }
}
