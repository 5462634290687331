/*
 * Shows dummies to each shape of view and compares what it lists with the parts of the dummy. Most
 * cases go through Sees, which activates the view and lets it look once, so that owner filter,
 * tags and shape are tested together. The last cases call the search for the nearest part and the
 * single look directly, without activating a view.
 */
#include "battle/troops/sight/ViewBoundArea.h"
#include "battle/troops/sight/ViewBoxArea.h"
#include "battle/troops/sight/ViewConeArea.h"
#include "battle/troops/sight/ViewRayArea.h"
#include "testing/TroopField.h"

#include <doctest/doctest.h>

namespace {

// The box reaches from -1 to 1 in x and from 0 to 4 in z, as seen from the eye.
Ref<Node> Eye(HeadlessGame& game) {
    return game.Build(R"({ "position": [0, 1, 0], "layer": "Ignore",
                           "BoxCollider": { "size": [2, 4, 4], "center": [0, 0, 2] } })");
}

// Activating again starts a new timer that is due at once, so a view can be asked repeatedly
// without waiting for its interval. The lists must be equal: a part too many fails as well as one
// too few.
bool Sees(HeadlessGame& game, ViewArea& view, const Dummy& dummy) {
    view.Activate({"body"}, LivingEnemiesOf(Side::First));
    game.Frames(2);
    return view.PartObjects() == dummy.Parts();
}

} // namespace

TEST_CASE("no view reports a friend, the dead or a part with another tag") {
    HeadlessGame game;
    const auto eye = Eye(game);
    ViewBoxArea box(eye);
    ViewBoundArea bound({.boxSize = Vec3(8), .sphereRadius = 8}, eye);
    ViewConeArea cone({.radius = 8}, eye);
    ViewRayArea ray({}, {eye, Math::forward * 8.f});

    for (auto* view : std::initializer_list<ViewArea*>{&box, &bound, &cone, &ray}) {
        CHECK(!Sees(game, *view, Dummy(Side::First, {0, 0, 2})));
        CHECK(!Sees(game, *view, Dummy(Side::Second, {0, 0, 2}, "mast")));
        Dummy enemy(Side::Second, {0, 0, 2});
        CHECK(Sees(game, *view, enemy));
        enemy.dead = true;
        CHECK(!Sees(game, *view, enemy));
    }
    // The views are still active here. Two seconds outlast the longest interval, so each comes to
    // look without its node and must stop by itself.
    eye->Destroy();
    game.Seconds(2);
}

TEST_CASE("a box view holds only the object that was registered first") {
    HeadlessGame game;
    ViewBoxArea view(Eye(game));
    // The order of these dummies matters. The first stands just past the end of the box at 4, and
    // of the two inside, the farther one is registered before the nearer and so is the one
    // expected.
    const Dummy outside(Side::Second, {0, 0, 4.1f}), far(Side::Second, {0, 0, 3}),
        near(Side::Second, {0, 0, 1});
    CHECK(Sees(game, view, far));
}

TEST_CASE("a warrior sees what touches both his box and his sphere, and looks twice a second") {
    HeadlessGame game;
    const auto eye = Eye(game);
    eye->SetRotation(Math::LookRotation(Math::right));
    // Turned to the right, the box covers x from 0 to 6. A dummy at z = 2 is inside the sphere but
    // beside the box, and one at x = 4 is inside the box but beyond the sphere. At 3.4 the middle
    // is outside the sphere, yet the collider still touches it.
    ViewBoundArea view({.boxSize = {0.2f, 2, 6}, .boxOffset = {0, 0, 3}, .sphereRadius = 3}, eye);
    CHECK(!Sees(game, view, Dummy(Side::Second, {0, 0, 2})));
    CHECK(!Sees(game, view, Dummy(Side::Second, {4, 0, 0})));

    Dummy enemy(Side::Second, {3.4f, 0, 0});
    CHECK(Sees(game, view, enemy));
    enemy.dead = true;
    // The list is only as fresh as the last look, so the dead enemy stays on it until half a
    // second has passed.
    game.Seconds(0.4);
    CHECK(!view.PartObjects().empty());
    game.Seconds(0.1);
    CHECK(view.PartObjects().empty());
}

TEST_CASE("a warrior who looks aside sees another lane less far than his own") {
    HeadlessGame game;
    ViewBoundArea view({.boxSize = {4, 2, 10}, .sphereRadius = 5, .asideReach = 1.75f}, Eye(game));
    // At 0.4 to the side he counts as standing in the same lane and is seen at 4. At 1.5 to the
    // side he is seen at 1.5 but no longer at 4.
    CHECK(Sees(game, view, Dummy(Side::Second, {0.4f, 0, 4})));
    CHECK(Sees(game, view, Dummy(Side::Second, {1.5f, 0, 1.5f})));
    CHECK(!Sees(game, view, Dummy(Side::Second, {1.5f, 0, 4})));
}

TEST_CASE("a cone compares its angle with 90 times the cosine") {
    HeadlessGame game;
    // From the nearest point of this box to its origin the way leads 45 degrees off ahead: 90 cos 45 = 63.6.
    const auto eye = Node::Create("Eye");
    eye->SetPosition(Math::up * 0.2f);
    const Dummy enemy(Side::Second, {0, 0, 2});
    for (const auto& [angle, seen] : {std::pair(60.f, true), {65.f, false}}) {
        ViewConeArea view({angle, 5}, eye);
        CHECK(Sees(game, view, enemy) == seen);
    }
}

TEST_CASE("the nearest part lies strictly between the two distances") {
    HeadlessGame game;
    const Dummy one(Side::None, {0, 0, 1}), two(Side::None, {0, 0, 2}), three(Side::None, {0, 0, 3});
    const PartList parts{three.Parts()[0], nullptr, two.Parts()[0], one.Parts()[0]};
    // The part at distance 1 lies on the limit and is left out, so 2 is the nearest. Between 2 and
    // 3 both candidates lie on a limit, and nothing is found.
    CHECK(NearestPart(parts, {}, 1, 9) == two.Parts()[0]);
    CHECK(!NearestPart(parts, {}, 2, 3));
}

TEST_CASE("a single look calls back only for what it finds") {
    HeadlessGame game;
    const Dummy dummy(Side::None, {0, 0, 2});
    const ViewRayArea view({}, {Eye(game), Math::forward});
    PartList found;
    // The first ray ends before the dummy at 2 and the second reaches it, so the callback runs
    // once.
    for (const float distance : {1.f, 3.f})
        view.GetLook<PartObject>(Math::up, Math::forward, distance,
                                 [&](PartObject& part) { found.emplace_back(part); });
    CHECK(found == dummy.Parts());
}
