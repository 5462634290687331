/*
 * Builds small scenes from JSON in a headless game and judges the effects by the velocities, the
 * joints that are left and the console's warnings.
 */
#include "foundation/spare/effects/Pushes.h"

#include "engine/physics/dynamics/CharacterJoint.h"
#include "platform/Console.h"
#include "testing/HeadlessGame.h"
#include "testing/Near.h"

TEST_CASE("an explosion pushes each body in reach once, outwards and up") {
    HeadlessGame game;
    const auto root = game.Build(R"({"Explode": {}, "children": [
        {"name": "Near", "position": [1.5, 0, 0], "Rigidbody": {"useGravity": false}, "BoxCollider": {}, "SphereCollider": {}},
        {"name": "Far", "position": [11, 0, 0], "Rigidbody": {"useGravity": false}, "BoxCollider": {}},
        {"name": "Wall", "position": [-3, 0, 0], "BoxCollider": {}}]})");
    game.Frames();
    const auto near = root->Find("Near")->Get<Rigidbody>();
    // The box's nearest point is 1 away, which leaves 5 * (1 - 1 / 10) = 4.5 of the power. With
    // upwards at 1 the push seems to come from 1 below, so at that point it goes equally right and
    // up. A second push for the second collider would double it.
    CHECK(near->velocity == Near(Math::Normalized({1, 1, 0}) * 4.5f, 0.01f));
    // The push lands left of the body's centre, and its upward part there gives a negative turn
    // about z.
    CHECK(near->angularVelocity.z < 0);
    // Its box begins at 10.5, just beyond the radius of 10.
    CHECK(root->Find("Far")->Get<Rigidbody>()->velocity == Near(Math::zero));
}

TEST_CASE(
    "a force pushes its parent along its own axes and the others along the world's, each time it comes on") {
    HeadlessGame game;
    const auto cart =
        game.Build(R"({"Rigidbody": {}, "children": [{"name": "Ball", "Rigidbody": {}}, {"name": "Bare"},
        {"name": "Push", "rotation": [0, 90, 0],
         "Force": {"force": [0, 0, 2], "forceMode": "Impulse", "pushParent": true, "objects": ["../Bare", "../Ball"]}}]})");
    // The build has already enabled the force once; switching the node off and on enables it a
    // second time.
    cart->Find("Push")->SetActive(false);
    cart->Find("Push")->SetActive(true);
    // A turn of 90 degrees about y points the node's z along the world's x, and two pushes of 2
    // make 4. The ball gets the same along the world's z, although "Bare", listed before it, has
    // no body.
    CHECK(cart->Get<Rigidbody>()->velocity == Near({4, 0, 0}));
    CHECK(cart->Find("Ball")->Get<Rigidbody>()->velocity == Near({0, 0, 4}));
}

TEST_CASE("joints break, and one that is missing stops no other") {
    HeadlessGame game;
    std::vector<std::string> warnings;
    const Console::Listener listener([&](const Console::Entry& entry) { warnings.push_back(entry.text); });

    const auto doll =
        game.Build(R"({"name": "Doll", "children": [{"name": "Head"}, {"name": "Leg", "CharacterJoint": {}},
        {"name": "Arm", "CharacterJoint": {}, "children": [{"BreakJoint": {}}]}, {"BreakJoint": {"bones": ["../Head", "../Leg"]}}]})");
    // The arm loses its joint to the child whose list is empty, the leg to the list that names it
    // after the jointless head.
    CHECK(!doll->GetInChildren<CharacterJoint>());
    game.Build(R"({"BreakJoint": {}})");
    CHECK(warnings == std::vector<std::string>{"CharacterJoint not found with Doll",
                                               "BreakJoint effect need attach to another gameobject !"});
}
