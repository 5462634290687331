/*
 * Checks the corners and the normal of a flat quad, and how many points the other overload needs
 * and uses.
 */
#include "foundation/spare/skinning/ArtHelper.h"

#include <doctest/doctest.h>

TEST_CASE("a quad lies about its pivot and faces up, and takes exactly four points") {
    const auto quad = ArtHelper::CreateQuad(2, 1, {0.5f, 0.5f});
    // Corner 0 lies at (0 - 0.5) * 2 = -1 in x and (0 - 0.5) * 1 = -0.5 in z.
    CHECK(quad->vertices[0].position == Vec3(-1, 0, -0.5f));
    CHECK(quad->vertices[2].position == Vec3(1, 0, 0.5f));
    CHECK(quad->vertices[0].Normal() == Math::up);
    CHECK(!ArtHelper::CreateQuad(std::vector(3, Vec3(0))));
    CHECK(ArtHelper::CreateQuad(std::vector(5, Vec3(0)))->vertices.size() == 4);
}
