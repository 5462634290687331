/*
 * Checks the queries end to end on nodes built from JSON. The same expectations run over every
 * shape, as each has its front at the same distance; the other cases cover slanting and grazing
 * casts, changes between queries, the order and choice of results, and a tree large enough to be
 * rebuilt.
 */
#include "engine/physics/Physics.h"

#include "engine/physics/Colliders.h"
#include "testing/HeadlessGame.h"
#include "testing/Near.h"

namespace {

using Math::forward, Math::zero;

/// Each reaches half a unit from its node along z.
const char* const shapes[] = {
    R"("BoxCollider": {})",
    R"("BoxCollider": { "size": [2, 1, 4] }, "rotation": [0, 90, 0], "scale": 0.5)",
    R"("SphereCollider": {})",
    R"("CapsuleCollider": {})",
    R"("ConvexCollider": { "points": [[-1,-1,-0.5], [1,-1,-0.5], [0,2,-0.5], [0,0,0.5]] })",
};

struct Field : HeadlessGame {
    // The base is constructed first, so the game exists by the time this asks for its physics.
    Physics& physics = The<Physics>();

    // Doubled braces are how fmt writes a single one.
    Ref<Node> Put(float z, const std::string& members = shapes[0]) {
        return Build(fmt::format(R"({{ "position": [0, 0, {}], {} }})", z, members));
    }
};

} // namespace

TEST_CASE_FIXTURE(Field, "every shape is hit from outside and never by a cast that starts in it") {
    for (const auto* shape : shapes) {
        INFO(std::string(shape));
        const auto node = Put(5, shape);
        // Three units long, to show that the length of a direction does not matter.
        const auto hit = physics.Ray(zero, forward * 3.f);
        REQUIRE(hit);
        CHECK(&hit->GetNode() == node);
        CHECK(hit->point == Near({0, 0, 4.5}, 1e-3f));
        CHECK(hit->normal == Near(-forward, 1e-3f));
        // The front lies at 4.5, and the sphere stops its radius of 1 before it.
        CHECK(physics.SphereCast(zero, 1, forward).value().distance == doctest::Approx(3.5));

        CHECK_FALSE(physics.Ray(zero, forward, 4.4f));
        CHECK_FALSE(physics.Ray(zero, -forward));
        CHECK_FALSE(physics.Ray({0, 0, 5}, forward));
        // Half a unit from the front with a radius of 1, so it touches at the start.
        CHECK_FALSE(physics.SphereCast({0, 0, 4}, 1, forward));
        // The gap is 0.5, just within the first radius and just beyond the second.
        CHECK(physics.Overlap({0, 0, 4}, 0.51f).size() == 1);
        CHECK(physics.Overlap({0, 0, 4}, 0.49f).empty());
        // Cleared away, so that the next shape stands alone.
        node->Destroy();
    }
}

TEST_CASE_FIXTURE(
    Field, "a slanting ray gets the normal of the face, and a sphere grazes an edge that a ray misses") {
    Put(0, R"("BoxCollider": { "size": [100, 1, 100] })");
    // The top lies at 0.5. Falling 18 from 18.5 takes one whole direction, which carries z from
    // -73 to -3.
    const auto ground = physics.Ray({0, 18.5, -73}, {0, -18, 70}).value();
    CHECK(ground.point == Near({0, 0.5, -3}, 1e-3f));
    CHECK(ground.normal == Near(Math::up, 1e-3f));

    CHECK_FALSE(physics.Ray({0, 0.8, -60}, forward));
    // The centre passes 0.3 above the top, so a radius of 0.5 touches the edge at z -50 from 0.4
    // before it: the root of 0.25 - 0.09. From -60 to -50.4 is 9.6.
    CHECK(physics.SphereCast({0, 0.8, -60}, 0.5, forward).value().distance ==
          doctest::Approx(9.6).epsilon(1e-4));
}

TEST_CASE_FIXTURE(Field, "a query sees the moves and switches of the same frame") {
    const auto holder = Node::Create("Holder"), box = Put(5);
    box->SetParent(holder);
    // The first move stays within the slack of the tree, the second leaves it, the third comes
    // back. Only the parent moves, so the box must follow it.
    for (const float z : {0.01f, 20.f, 3.f}) {
        holder->SetPosition({0, 0, z});
        CHECK(physics.Ray(zero, forward).value().distance == doctest::Approx(4.5 + z));
    }
    holder->SetActive(false);
    CHECK_FALSE(physics.Ray(zero, forward));
    // Moved while switched off: its bounds must be right at once, and the cast must find it there
    // after it returns.
    holder->SetPosition(zero);
    CHECK(box->Get<Collider>()->WorldBounds().center == Near({0, 0, 5}));
    holder->SetActive(true);
    CHECK(physics.Ray(zero, forward, 5));
}

TEST_CASE_FIXTURE(Field,
                  "hits come nearest first, overlaps oldest first, and layers and the pointer choose") {
    const auto far = Put(9), near = Put(6);
    const auto zone = Put(4, R"("BoxCollider": {}, "layer": "Ignore")");
    const auto item = Put(2, R"("BoxCollider": { "pointerOnly": true })");

    // Leaves out the zone by its layer and the item because it is for the pointer only.
    const auto hits = physics.RayAll(zero, forward);
    REQUIRE(hits.size() == 2);
    CHECK(&hits[0].GetNode() == near);
    CHECK(&physics.Ray(zero, forward, 50, LayerMask::Of("Ignore")).value().GetNode() == zone);
    CHECK(&physics.Pick({zero, forward}).value().GetNode() == item);
    // `far` was made first and so comes first. The zone counts here, as overlaps take all layers
    // by default.
    CHECK(physics.Overlap(zero, 50) ==
          std::vector{far->Get<Collider>(), near->Get<Collider>(), zone->Get<Collider>()});
}

TEST_CASE_FIXTURE(Field, "colliders are found, moved and removed after their tree has been built anew") {
    std::vector<Ref<Node>> row;
    for (float z = 2; row.size() < 100; z += 2)
        row.push_back(Put(z));
    // The first query adds all 100 at once, well over the 41 that such a tree allows, so it is
    // rebuilt here.
    CHECK(physics.RayAll(zero, forward).size() == 100);

    row[10]->Destroy();
    row[20]->SetPosition({5, 0, 2});
    // One is destroyed and one stands aside at x 5, where only the last ray meets it.
    CHECK(physics.RayAll(zero, forward).size() == 98);
    CHECK(physics.RayAll({5, 0, 0}, forward).size() == 1);
}
