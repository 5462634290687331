/*
 * Tests where spawn points fall and how circles are drawn from a set. Places in the fixed order of
 * the cross are compared exactly; random ones are judged by many draws, through the box they fill
 * or the share of repeats.
 */
#include "foundation/spawn/SpawnArea.h"

#include "foundation/spawn/SpawnAreaPoints.h"
#include "testing/HeadlessGame.h"

#include <doctest/doctest.h>

TEST_CASE("a circle goes round the points of its cross, and draws within its box") {
    HeadlessGame game;
    SpawnAreaCircle circle(1, {{1, 0.5f, 1}, 2}, game.Build(R"({"name": "Well", "position": [10, 0, 10]})"));
    // The centre is 10 and the radius 2, which gives 8 and 12. The height is 1 * 0.5 whatever the
    // radius, and the fifth point is the first again.
    for (const Vec3 point : {Vec3(8, .5f, 10), {12, .5f, 10}, {10, .5f, 8}, {10, .5f, 12}, {8, .5f, 10}})
        CHECK(circle.GetPoint() == point);

    // The bounds start as a single point at the centre and grow with the draws. Extents are half
    // sizes, so 500 points should come close to radius times scale, (2, 1, 2).
    Bounds reached{{10, 0, 10}};
    for (const Vec3 point : circle.GetPoints(500))
        reached.Encapsulate(point);
    CHECK(glm::distance(reached.extents, Vec3(2, 1, 2)) < 0.1f);
    // A zero axis stays zero when normalized, which puts each point on the origin.
    CHECK(SpawnArea(Math::zero, 5).GetPoint() == Math::zero);
}

TEST_CASE("the circles of buildings stand on their markers, and a unique draw seldom repeats") {
    HeadlessGame game;
    SpawnAreaPoints points({});
    CHECK_FALSE(points.GetRandomArea(true));
    CHECK(points.GetRandomPoint() == Math::zero);

    const auto house = game.Build(R"({"name": "House", "children": [
        {"name": "Door", "position": [0, 0, 3], "SpawnAreaCircleSettings": {}}]})");
    points.Add(1, house);
    // The circle stands on the door, not on the house. Its default radius and scale are zero, so
    // the point is the centre itself.
    CHECK(points.GetRandomPoint() == Vec3(0, 0, 3));

    points.Add(2, Node::Create("Unmarked"));
    int repeats = 0;
    // `last` starts at 0, which is no circle's id, so the first draw can't count as a repeat.
    for (int draw = 0, last = 0; draw < 800; ++draw) {
        const int id = points.GetRandomArea(true)->ID;
        repeats += id == std::exchange(last, id);
    }
    CHECK(repeats == doctest::Approx(100).epsilon(0.3)); // three draws in a row: one in eight

    // Two circles now have the id 2, and Remove takes both, leaving the one with id 1.
    points.Add(2, house);
    points.Remove(2);
    CHECK(points.Count() == 1);
}
