/*
 * Looks straight down and up at a wide field to check what VisiblePart picks, when it picks, and
 * that it picks again after the camera has moved.
 */
#include "engine/render/scenery/VisiblePart.h"

#include <doctest/doctest.h>

TEST_CASE("of a large mesh only what is in sight is shown, from its second picture on") {
    Mesh field;
    // 1600 squares are past the 1500 triangles from which a mesh is picked over at all.
    constexpr int squares = 40;
    for (int i = 0; i < squares * squares; ++i)
        field.Append(Mesh::Square(),
                     Math::Compose({i % squares, 0, i / squares}, Math::AngleAxis(90, Math::right), Vec3(1)));
    field.Changed();

    VisiblePart part;
    const auto shownFrom = [&](Vec3 position, Vec3 direction = -Math::up) -> const Mesh& {
        return part.Of(field, Mat4(1),
                       {position, Math::LookRotation(direction, Math::forward), {60, 0, 1, 100}, 1});
    };
    const auto shows = [](const Mesh& mesh, Vec3 place) {
        return std::ranges::any_of(
            mesh.vertices, [&](const Vertex& vertex) { return glm::distance(vertex.position, place) < .8f; });
    };
    // The first picture with a mesh gets the mesh itself, hence the comparison of addresses; the
    // same view then gets a part.
    CHECK(&shownFrom({5, 4, 5}) == &field);
    CHECK(shownFrom({5, 4, 5}).TriangleCount() < field.TriangleCount() / 10);
    for (const Vec3 place : {Vec3(5, 0, 5), Vec3(30, 0, 20)}) {
        const Mesh& shown = shownFrom(place + Math::up * 4.f);
        CHECK(shows(shown, place));
        // The subtraction turns each of the two places into the other, so the part must have lost
        // the place seen before.
        CHECK_FALSE(shows(shown, Vec3(35, 0, 25) - place));
    }
    // From 4 below, every square faces away by far more than the margin.
    CHECK(shownFrom({20, -4, 20}, Math::up).TriangleCount() == 0);
}
