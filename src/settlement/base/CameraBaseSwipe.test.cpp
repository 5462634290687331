/*
 * Tests the base camera through a headless game: finger moves and flights go in, and the camera's
 * local position, the screen place of a ground point and the count of `onDragDelta` come out. The
 * cases let some seconds pass before they compare, since the camera glides. Places are given local
 * to the root, which is itself moved and turned, so that mixing up local and world space would
 * show.
 */
#include "settlement/base/CameraBaseSwipe.h"

#include "engine/render/Camera.h"
#include "testing/HeadlessGame.h"
#include "testing/Near.h"

namespace {

struct Meadow : HeadlessGame {
    // Home stands 20 up and 20 along z, and the camera looks down at 45 degrees, so its view meets
    // the ground, whose top is at height 0, in the root's origin.
    Ref<Node> root = Build(R"({"position": [50, 0, 0], "rotation": [0, 180, 0], "children": [
        {"name": "Ground", "layer": "Props", "position": [0, -0.5, 0], "BoxCollider": {"size": [200, 1, 200]}},
        {"name": "Home", "position": [0, 20, 20], "children": [
            {"name": "Camera", "rotation": [45, 180, 0], "Camera": {},
             "CameraBaseSwipe": {"minX": -2, "maxX": 2, "mouseCoverLayer": ["Props"]}}]}]})");
    Ref<Node> eye = root->Find("Home/Camera");
    Ref<CameraBaseSwipe> swipe = eye->Get<CameraBaseSwipe>();
    Vec2 middle = swipe->Camera()->WorldToScreenPoint(root->Position());
    int drags = 0;

    Meadow() {
        swipe->onDragDelta.Add(*this, [this] { ++drags; });
    }
    Vec2 Seen(Vec3 place) const { return swipe->Camera()->WorldToScreenPoint(place); }
};

} // namespace

TEST_CASE_FIXTURE(Meadow, "the ground follows the finger, and stays when the finger stirs after a rest") {
    const Vec2 end = middle + Vec2(0, 120);
    FingerDown(middle);
    FingerTo(end);
    Seconds(3);
    CHECK(Seen(root->Position()) == Near({end, 0}, 1));
    CHECK(drags == 1);

    // One pixel more still moves the ground, but is too little to raise `onDragDelta` again.
    FingerTo(end + Vec2(0, 1));
    Seconds(3);
    CHECK(Seen(root->Position()) == Near({end.x, end.y + 1, 0}, 1));
    CHECK(drags == 1);
}

TEST_CASE_FIXTURE(Meadow,
                  "a flight keeps the height and may leave the bounds; the next drag returns to them") {
    const Vec3 far = root->TransformPoint({7, 0, 3});
    swipe->MoveLocalTo(far, 0.5f);
    Seconds(0.6);
    CHECK(eye->LocalPosition() == Near({7, 0, 3}, 0.01f));

    Drag(middle, middle + Vec2(30, 0));
    Seconds(3);
    // The flight had gone to x 7; the drag clamps that to `maxX` 2, while z 3 lies within the
    // default bounds and stays.
    CHECK(eye->LocalPosition() == Near({2, 0, 3}, 0.01f));

    // Without active ground the flight has no place to aim at, so the camera must stay where it
    // is.
    root->Find("Ground")->SetActive(false);
    swipe->MoveLocalTo(far, 0.5f);
    Seconds(0.6);
    CHECK(eye->LocalPosition() == Near({2, 0, 3}, 0.01f));
}

TEST_CASE_FIXTURE(Meadow, "a locked camera ignores the finger, and still flies") {
    SUBCASE("not draggable") {
        swipe->Draggable = false;
    }
    SUBCASE("all base cameras are held") {
        CameraBaseSwipe::SetMovement(false);
    }
    SUBCASE("the finger lands on a panel") {
        Build(R"({"Canvas": {}, "children": [{"at": "fill", "Box": {"style": "panel"}}]})");
    }
    Drag(middle, middle + Vec2(0, 200));
    Seconds(1);
    CHECK(eye->LocalPosition() == Near({0, 0, 0}, 0.01f));
    CHECK(drags == 0);

    // Built switched off, so that `camera` is set before `OnEnable` uses it.
    const auto marker = Build(R"({"active": false, "position": [1, 0, 2], "MoveCameraTo": {}})", root);
    marker->Get<MoveCameraTo>()->camera = swipe;
    marker->SetActive(true);
    Seconds(0.7);
    CHECK(eye->LocalPosition() == Near({1, 0, 2}, 0.01f));
}

TEST_CASE_FIXTURE(Meadow, "after a look the camera returns, unless it has been dragged or sent elsewhere") {
    swipe->LookAt(root->TransformPoint({7, 0, 3}), 0.5f);
    Seconds(0.3);
    // The second look begins while the first flight is under way, yet the way back must lead to
    // the view before the first, not to a point between.
    swipe->LookAt(root->TransformPoint({-7, 0, 3}), 0.5f);
    Seconds(0.3);

    Vec3 rest{0};
    SUBCASE("left alone") {}
    SUBCASE("dragged") {
        Seconds(0.3);
        Drag(middle, middle - Vec2(30, 0));
        rest = {-2, 0, 3};
    }
    SUBCASE("sent elsewhere") {
        swipe->MoveLocalTo(root->TransformPoint(rest = {1, 0, 5}), 0.5f);
    }
    swipe->LookBack();
    Seconds(3);
    CHECK(eye->LocalPosition() == Near(rest, 0.01f));
}
