/*
 * Plays short headless games and compares where the nodes end up with results worked out by hand.
 * Between them the cases cover resting contact for the pairs of shapes, the arithmetic of the
 * force modes, pauses and moves made by code, and joints that hold, limit and let go.
 */
#include "engine/physics/dynamics/Dynamics.h"

#include "engine/physics/Collider.h"
#include "engine/physics/dynamics/CharacterJoint.h"
#include "testing/HeadlessGame.h"
#include "testing/Near.h"

TEST_CASE("a body of any shape comes to rest on any floor, and falls on when that goes") {
    const std::string floors[] = {R"("BoxCollider": {})", R"("MeshCollider": {"model": "unitCube"})"};
    const std::string shapes[] = {R"("BoxCollider": {})", R"("SphereCollider": {})",
                                  R"("CapsuleCollider": {"height": 1})",
                                  R"("MeshCollider": {"model": "unitCube"})"};
    for (const auto& floorShape : floors) {
        for (const auto& shape : shapes) {
            INFO(shape, " on ", floorShape);
            HeadlessGame game;
            // The floor is 1 thick around y -0.5, so its top lies at 0 and a unit shape rests with
            // its middle at 0.5.
            const auto floor =
                game.Build(R"({"position": [0, -0.5, 0], "scale": [20, 1, 20], )" + floorShape + "}");
            // A trigger in the path of the fall, which must not catch the body.
            game.Build(R"({"position": [2, 1.2, 1], "BoxCollider": {"isTrigger": true}})");
            // Colliders alone must not bring the simulation into being.
            CHECK(!TheIfAny<Dynamics>());

            // The collider sits on a child, one above the body's node, so the centre of mass is
            // away from the node. The body may topple, which is why the child's height is checked
            // and not its own.
            const auto body = game.Build(R"({"position": [2, 3, 1], "Rigidbody": {},
                                             "children": [{"position": [0, 1, 0], )" +
                                         shape + "}]}");
            game.Seconds(4);
            CHECK(body->Child(0)->Position().y == doctest::Approx(0.5).epsilon(0.03));

            // A body that had fallen asleep would stay hanging in the air here.
            floor->SetActive(false);
            game.Seconds(1);
            CHECK(body->Position().y < -4);
        }
    }
}

TEST_CASE("a body stands still in a pause, and goes on from where code puts it") {
    HeadlessGame game;
    const auto node = game.Build(R"({"Rigidbody": {"useGravity": false, "mass": 2}})");
    const auto body = node->Get<Rigidbody>();
    // With a mass of 2 the impulse adds 2 / 2 = 1 along x, and the force 100 * 0.02 / 2 = 1 along
    // y. Along z the velocity change adds 1 and the acceleration 50 * 0.02 = 1, whatever the mass.
    body->AddForce({2, 0, 0}, ForceMode::Impulse);
    body->AddForce({0, 100, 0}, ForceMode::Force);
    body->AddForce({0, 0, 1}, ForceMode::VelocityChange);
    body->AddForce({0, 0, 50}, ForceMode::Acceleration);
    game.Seconds(1);
    CHECK(node->Position() == Near({1, 1, 2}, 0.01f));

    // The new place is set before the pause and picked up by the first step after it; the velocity
    // of (1, 1, 2) must survive both.
    node->SetPosition({10, 0, 0});
    The<Clock>().timeScale = 0;
    game.Seconds(1);
    The<Clock>().timeScale = 1;
    game.Seconds(1);
    CHECK(node->Position() == Near({11, 1, 2}, 0.05f));
}

TEST_CASE("a chain hangs together within its limits until a link or its joint goes") {
    HeadlessGame game;
    // The upper link names no body and so hangs on the world, while the lower one hangs on the
    // upper. Each anchor is its node's own origin, so an intact joint keeps that point where it
    // was.
    const auto upper =
        game.Build(R"({"position": [0, 5, 0], "Rigidbody": {}, "CharacterJoint": {"swingLimit": 30},
        "SphereCollider": {"center": [0, -0.5, 0], "radius": 0.3}, "children": [
          {"position": [0, -1, 0], "Rigidbody": {"velocity": [5, 0, 0]}, "CharacterJoint": {"connectedBody": ".."},
           "SphereCollider": {"center": [0, -0.5, 0], "radius": 0.3}}]})");
    const auto lower = upper->Child(0);
    float widestSwing = 0;
    for (int frame = 0; frame < 120; ++frame) {
        game.Frames();
        widestSwing = std::max(widestSwing, Math::Angle(upper->Up(), Math::up));
    }
    // The push on the lower link must really swing the upper one, and its limit of 30 may give way
    // by a few degrees at most.
    CHECK(widestSwing > 20);
    CHECK(widestSwing < 36);
    CHECK(upper->Position() == Near({0, 5, 0}, 0.05f));
    CHECK(lower->LocalPosition() == Near({0, -1, 0}, 0.05f));

    // doctest runs the whole case anew for each subcase, so either loss starts from an intact
    // chain.
    SUBCASE("the joint") {
        lower->Get<CharacterJoint>()->Destroy();
    }
    SUBCASE("the body that it hangs on") {
        upper->Get<Rigidbody>()->Destroy();
    }
    game.Seconds(1.5);
    // The upper link stays in both runs: in the first its own joint still holds it, in the second
    // it has no body left to move it.
    CHECK(upper->Position() == Near({0, 5, 0}, 0.05f));
    CHECK(lower->Position().y < 0);
}
