/*
 * Drives a camera over a small field, partly with a simulated finger and partly by direct calls,
 * and checks where it ends up. The field puts the camera at height 20, looking straight down at a
 * cover whose top lies at y 0. The area around it is 4 wide, 1 high and 4 deep, so x and z may run
 * from -2 to 2 and y from 19.5 to 20.5.
 */
#include "engine/render/Camera.h"
#include "battle/mode/camera/CameraBattleController.h"
#include "testing/HeadlessGame.h"
#include "testing/Near.h"

#include <doctest/doctest.h>

namespace {

struct WatchedField : HeadlessGame {
    const Ref<Node> root = Build(R"json({ "name": "Field", "children": [
        { "name": "Camera", "Camera": {} },
        { "name": "Start", "position": [0, 20, 0], "rotation": [90, 0, 0] },
        { "name": "Won", "position": [1, 5, 2], "rotation": [30, 10, 0] },
        { "name": "AreaForCamera(S)", "layer": "Ignore", "position": [0, 20, 0], "BoxCollider": { "size": [4, 1, 4] } },
        { "name": "MouseCover(S)", "EventTrigger": {}, "BoxCollider": { "size": [99, 1, 99], "center": [0, -0.5, 0] } } ] })json");
    const Ref<Node> camera = root->Find("Camera");
    const Owned<CameraBattleController> view = Make<CameraBattleController>(Make<CameraBattleMode>(
        CameraBattleModeSettings{.goCamera = camera,
                                 .goStart = root->Find("Start"),
                                 .positionCameraForEndBattleWinPlayer1 = root->Find("Won")}));
};

} // namespace

TEST_CASE("the ground stays under the finger that drags it") {
    WatchedField game;
    game.FingerDown({540, 960});
    game.FingerTo({580, 960}, 0.1);
    const auto lens = game.camera->Get<Camera>();
    // The ground is 20 below the camera, so a depth of 20 gives the point of it under the finger.
    const Vec3 held = lens->ScreenToWorldPoint({580, 960, 20});
    game.FingerTo({700, 1100}, 0.2);
    CHECK(Vec2(lens->WorldToScreenPoint(held)) == Near({700, 1100, 0}, 1));

    const Vec3 before = game.camera->Position();
    game.view->Draggable = false;
    game.FingerTo({600, 900}, 0.2);
    CHECK(game.camera->Position() == Near(before));
}

TEST_CASE("a move that would leave the camera's area is dropped whole, a smooth one along x only") {
    WatchedField game;
    game.view->MoveTo({5, 0, 1});
    CHECK(game.camera->Position() == Near({0, 20, 0}));
    // x 5 is past the limit of 2, but z 1 fits by itself.
    game.view->MoveToDirectionSmooth({5, 0, 1});
    CHECK(game.camera->Position() == Near({0, 20, 1}));
    // This overload takes a world position, not an offset: y 3 lies below the area's 19.5, so no
    // flight starts.
    game.view->MoveTo({1, 3, 1}, 0.1f);
    game.Seconds(0.2);
    CHECK(game.camera->Position() == Near({0, 20, 1}));
}

TEST_CASE("the last flight leaves the camera's area") {
    WatchedField game;
    game.view->Cam().FlyToEnd(true);
    // The zoom is the slowest part of the flight and takes 4 seconds.
    game.Seconds(4.1);
    CHECK(game.camera->Position() == Near({1, 5, 2}));
    CHECK(game.camera->Forward() == Near(game.root->Find("Won")->Forward()));
    CHECK(game.camera->Get<Camera>()->fieldOfView == doctest::Approx(49));
}
