/*
 * Checks a mesh of two separate cubes, first as loose triangles and then as one hull.
 */
#include "engine/physics/MeshCollider.h"

#include "engine/physics/Physics.h"
#include "testing/HeadlessGame.h"
#include "testing/Near.h"

TEST_CASE("a cast passes between the parts of a mesh, but not of its hull") {
    HeadlessGame game;
    const auto collider = game.Build(R"({"position": [0, 0, 5], "MeshCollider": {}})")->Get<MeshCollider>();
    auto& physics = The<Physics>();
    // With no mesh or model there is nothing to hit.
    CHECK(!physics.Ray(Math::zero, Math::forward));

    collider->mesh = std::make_shared<Mesh>();
    for (const float x : {-2.f, 2.f})
        collider->mesh->Append(The<Models>().Get("unitCube").mesh,
                               Math::Compose({x, 0, 0}, Math::noTurn, Math::one));
    collider->Reshaped();

    // The cubes sit at x -2 and 2, so their front faces lie at z 4.5 and a gap runs from x -1.5 to
    // 1.5.
    const auto hit = physics.Ray({2.1f, 0.2f, 0}, Math::forward);
    REQUIRE(hit);
    CHECK(hit->point == Near({2.1f, 0.2f, 4.5f}));
    CHECK(hit->normal == Near({0, 0, -1}));
    CHECK(!physics.Ray(Math::zero, Math::forward));
    // Starts inside a cube.
    CHECK(!physics.Ray({2, 0, 5}, Math::forward));
    // Radius 1.4 fits through the gap, 1.6 does not.
    CHECK(!physics.SphereCast(Math::zero, 1.4f, Math::forward));
    CHECK(physics.SphereCast(Math::zero, 1.6f, Math::forward));
    CHECK(collider->ClosestPoint({0.5f, 0, 5}) == Near({1.5f, 0, 5}));

    // No `Reshaped` is needed, as the corners stay the same.
    collider->convex = true;
    CHECK(physics.Ray(Math::zero, Math::forward));
}
