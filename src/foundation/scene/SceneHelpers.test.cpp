/*
 * Tests the scene helpers on small trees built from JSON in a headless game. Town gives the first
 * three cases a fresh tree of five nodes, in which the inactive OldTown tells searches that reach
 * inactive nodes from those that do not. The other cases that need a scene build their own, and
 * those that depend on time advance it by frames or seconds before they check.
 */
#include "engine/Display.h"
#include "engine/render/Camera.h"
#include "foundation/scene/HierarchyHelpers.h"
#include "foundation/scene/RtsManagerData.h"
#include "foundation/spare/scene/AngleUtil.h"
#include "foundation/spare/scene/CameraRayHelper.h"
#include "foundation/spare/scene/Copier.h"
#include "foundation/spare/scene/Layers.h"
#include "foundation/spare/scene/Looker.h"
#include "testing/HeadlessGame.h"

#include <doctest/doctest.h>

namespace {

struct Town : HeadlessGame {
    Ref<Node> root = Build(R"({"name": "Town", "children": [
        {"name": "OldTown", "active": false, "children": [{"name": "Well"}]},
        {"name": "Menu", "children": [{"name": "Play", "PlaceOfEntity": {}, "EntityDataRts": {}, "UISettings": {}}]}]})");
};

struct Purse {
    std::vector<int> coins;
    FIELDS(coins)
};

} // namespace

TEST_CASE_FIXTURE(Town, "searches in the tree") {
    using namespace HierarchyHelpers;
    CHECK(GetObjects(root, false).size() == 1);
    // Menu and Play; OldTown is left out and takes Well with it.
    CHECK(GetAllObjects(root, false).size() == 2);
    CHECK(GetAllObjects(root, true).size() == 4);

    // Only the root bears exactly this name, and this overload leaves the root out.
    CHECK(!FindObject(root, "Town", true));
    CHECK(FindGameObject(root, "Town", false)->name == "OldTown");
    CHECK(FindGameObject(root, "Town", false, false) == root);
    // Well is not switched off itself, but the search stops at OldTown above it.
    CHECK(!FindObject(root, "Well", false, true));

    const auto well = FindObject(root, "Well", true, true);
    CHECK(GetObjectPath(well) == "Town/OldTown/Well");
    CHECK(GetObjectPath(well, well->Parent()) == "Well");
    // Menu is not above Well, so the path runs from the top.
    CHECK(GetObjectPath(well, root->Find("Menu")) == "Town/OldTown/Well");
}

TEST_CASE_FIXTURE(Town, "a layer reaches what is switched off too, and one out of range is refused") {
    Layers::Set(root, {28}, true);
    Layers::Set(root, {32}, true);
    CHECK(TakeErrors("out of range") == 1);
    // The refused 32 must leave the earlier 28 in place, even below an inactive node.
    CHECK(root->Find("OldTown/Well")->layer == Layers::Props());
}

TEST_CASE_FIXTURE(Town, "the registry finds items by path and components by their node") {
    CHECK(!RtsManagerData::FindNode<UISettings>("Play"));
    root->Add<RtsManagerData>()->Init();
    // Both components on Play count, since UISettings is an EntityDataRts too.
    CHECK(RtsManagerData::FindChilds<EntityDataRts>("Menu/Play").size() == 2);
    CHECK(RtsManagerData::Find<UISettings>("Menu/Play"));
    CHECK(!RtsManagerData::Find<UISettings>("Town/Menu/Play"));
    // PlaceOfEntity is no IRtsItem, so it has no entry by path and is found only by its node's
    // name.
    CHECK(!RtsManagerData::Find<PlaceOfEntity>("Menu/Play"));
    CHECK(RtsManagerData::FindNodeComponent<PlaceOfEntity>("Play"));
}

TEST_CASE("switches follow their scene and their example") {
    HeadlessGame game;
    // The Activator names only A, so B can change only by way of CopyActivateState.
    const auto root = game.Build(R"({"Activator": {"super_parents": ["A"]},
        "CopyActivateState": {"mainObject": "A", "objectsToSet": ["B"]}, "children": [{"name": "A"}, {"name": "B"}]})");
    game.Frames();
    CHECK(!root->Find("B")->ActiveSelf());
    root->SendMessage("TurnOn");
    game.Frames();
    CHECK(root->Find("B")->ActiveSelf());
}

TEST_CASE("the events of a clip work the switches on its node") {
    HeadlessGame game;
    // Hide has no time of its own and is expected by the end of the one-second clip: at 0.5 only
    // TurnOn has run, at 1.1 both have.
    game.Data("clips/Test.json", R"({"clips": {"c": {"length": 1, "events": [[0.2, "TurnOn"], "Hide"]}}})");
    const auto root = game.Build(R"({"ClipPlayer": {"clips": "Test", "autoplay": true}, "ActivatorObject": {},
        "Activator": {"super_parents": ["A"]}, "children": [{"name": "A"}]})");
    game.Seconds(0.5);
    CHECK(root->Find("A")->ActiveInHierarchy());
    game.Seconds(0.6);
    CHECK(!root->ActiveSelf());
}

TEST_CASE("rays from the camera") {
    HeadlessGame game;
    const auto camera = game.Build(R"({"Camera": {}, "position": [0, 0, -20]})")->Get<Camera>();
    game.Build(R"({"position": [2, 2, 0.5], "BoxCollider": {}})");

    const Vec2 pixel = camera->WorldToScreenPoint({2, 2, 0});
    CHECK(glm::distance(CameraRayHelper::GetScreenToWorldPosition(LayerMask(), pixel), Vec3(2, 2, 0)) <
          0.01f);
    CHECK(!CameraRayHelper::CameraRay({}));
    // True means the way is clear. The line to (1, 1, -10) ends before the box, while the one to
    // (4, 4, 20) meets it at (2, 2, 0).
    CHECK(CameraRayHelper::RayToTarget(*camera, {1, 1, -10}, {}));
    CHECK(!CameraRayHelper::RayToTarget(*camera, {4, 4, 20}, {}));

    // The vector works as a direction here: from z = -20 it leads to (2, 2, 0) on the box, which
    // the untouched camera looked past.
    Looker::LookDuration(camera->GetNode(), {2, 2, 20}, 1);
    game.Seconds(1.1);
    CHECK(CameraRayHelper::CameraRay({}));
}

TEST_CASE("the shortest turn between two angles") {
    // Each triple is from, to and the expected turn. From 350 to 10 is 20 across zero, not -340,
    // and a half turn counts as positive.
    for (const Vec3 turn : {Vec3(10, 0, -10), {0, 10, 10}, {350, 10, 20}, {10, 350, -20}, {180, 0, 180}})
        CHECK(AngleUtil::GetAnglesDiff(turn.x, turn.y) == turn.z);
}

TEST_CASE("a cloned record shares nothing") {
    const auto purse = std::make_shared<Purse>(Purse{{1, 2}});
    const auto copy = Copier::Clone(purse);
    // Emptying the original after the cloning shows that the copy has coins of its own.
    purse->coins.clear();
    CHECK(copy->coins == std::vector{1, 2});
    CHECK(!Copier::Clone<Purse>(nullptr));
}

TEST_CASE("a wide display shifts a node, and only whole times the height count") {
    HeadlessGame game;
    // 1920 / 1080 is 1.78 but counts as 1, below the limit of 1.5, so x stays 1. 2400 / 1080
    // counts as 2, so x becomes 1 + 3 = 4.
    for (const auto& [width, x] : {std::pair{1920.f, 1.f}, {2400.f, 4.f}}) {
        The<Display>().size = {width, 1080};
        const auto node = game.Build(R"({"position": [1, 0, 0],
            "AspectRatioOffsetPosition": {"aspectRatioIsGreate": 1.5, "offsetLocalPosition": [3, 0, 0]}})");
        game.Frames(2);
        CHECK(node->Position().x == x);
    }
}
