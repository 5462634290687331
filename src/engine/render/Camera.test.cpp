/*
 * Checks the camera's geometry with numbers that can be worked out by hand, and then the choice of
 * what is in force when several cameras, lights and worlds are alive. The later cases go through
 * picking, the interface and the window, since these must agree with the camera on which world is
 * shown and where the picture begins.
 */
#include "engine/render/Camera.h"

#include "engine/Display.h"
#include "engine/input/Input.h"
#include "engine/input/Picking.h"
#include "engine/render/Light.h"
#include "engine/render/Presenter.h"
#include "engine/render/Stage.h"
#include "engine/ui/Canvas.h"
#include "platform/window/NullWindow.h"
#include "testing/HeadlessGame.h"
#include "testing/Near.h"

#include <doctest/doctest.h>

TEST_CASE("points of the world and of the screen are each other's inverse, with y running down") {
    HeadlessGame game;
    const auto camera =
        game.Build(R"({ "position": [0, 0, -10], "Camera": { "fieldOfView": 90 } })")->Get<Camera>();
    // The display is 1080 by 1920 here, so the point straight ahead falls on 540, 960, at a
    // distance of 10.
    CHECK(camera->WorldToScreenPoint({0, 0, 0}) == Near(Vec3(540, 960, 10)));
    // At 90 degrees the camera sees as far up as ahead, so 10, and 10 * 9 / 16 = 5.625 across:
    // this point is the upper right corner.
    CHECK(camera->WorldToViewportPoint({5.625f, 10, 0}) == Near(Vec3(1, 0, 10)));
    // A point behind the camera is told by its negative distance.
    CHECK(camera->WorldToScreenPoint({0, 0, -12}).z < 0);

    camera->GetNode().SetRotation(Math::Euler({20, 10, 5}));
    // Once with perspective and once without, under a turn about all three axes, so that swapped
    // or flipped axes would show.
    for (float orthographicSize : {0.f, 8.f}) {
        camera->orthographicSize = orthographicSize;
        const Vec3 world{1, -2, 3}, screen = camera->WorldToScreenPoint(world);
        CHECK(camera->ScreenToWorldPoint(screen) == Near(world));
        const Ray ray = camera->ScreenPointToRay(screen);
        // The ray has to pass through the point, wherever it starts.
        CHECK(ray.At(glm::distance(ray.origin, world)) == Near(world));
    }
}

TEST_CASE("a narrow picture sees as much across as the game's own shape, a wide one as much up and down") {
    HeadlessGame game;
    const auto camera = game.Build(R"({ "Camera": {} })")->Get<Camera>();
    const Vec3 corner = camera->ViewportToWorldPoint({1, 0, 20});
    // An aspect of 0.4 is below 9 / 16, so the view widens by about 1.41 and the right edge stays
    // where it was.
    The<Display>().size = {800, 2000};
    CHECK(camera->ViewportToWorldPoint({1, 0, 20}).x == doctest::Approx(corner.x));
    // At 2.5 nothing widens, and the upper edge stays instead.
    The<Display>().size = {2000, 800};
    CHECK(camera->ViewportToWorldPoint({1, 0, 20}).y == doctest::Approx(corner.y));
}

TEST_CASE("a camera sees a box of which any part is before its lens") {
    HeadlessGame game;
    const auto camera = game.Build(R"({ "Camera": { "fieldOfView": 90, "farClip": 50 } })")->Get<Camera>();
    CHECK(camera->Sees({{0, 0, 10}, Math::one}));
    // The box reaches down to 10.5, and at its far side, 11 ahead, the picture reaches up to 11: a
    // strip is still visible.
    CHECK(camera->Sees({{0, 11.5f, 10}, Math::one}));
    // In turn these are too high, as 11.5 is above 11; too far right, as 7 is beyond 11 * 9 / 16,
    // about 6.19; behind the camera; and past the far clip of 50.
    for (Vec3 unseen : {Vec3(0, 12.5f, 10), Vec3(8, 0, 10), Vec3(0, 0, -2), Vec3(0, 0, 52)})
        CHECK_FALSE(camera->Sees({unseen, Math::one}));
}

TEST_CASE("the youngest camera, light and fog are in force, and the former ones return after them") {
    HeadlessGame game;
    CHECK_FALSE(Camera::Main());
    const auto base =
        game.Build(R"({ "Camera": {}, "Light": { "intensity": 1 }, "Ambience": { "fogEnd": 90 } })");
    const auto map =
        game.Build(R"({ "Camera": {}, "Light": { "intensity": 2 }, "Ambience": { "fogEnd": 70 } })");
    // Though the youngest of all, it is not a main camera and must not take the screen.
    game.Build(R"({ "Camera": { "main": false } })");
    CHECK(Camera::Main() == map->Get<Camera>());
    CHECK(The<Stage>().SunOf(*Camera::Main()).intensity == 2);
    CHECK(The<Atmosphere>().fogEnd == 70);

    // Switching the map off must bring back the older camera, light and fog without any further
    // call.
    map->SetActive(false);
    CHECK(Camera::Main() == base->Get<Camera>());
    CHECK(The<Stage>().SunOf(*Camera::Main()).intensity == 1);
    CHECK(The<Atmosphere>().fogEnd == 90);
}

TEST_CASE("a camera keeps the screen, its sun and the pointer when another world is switched off and on") {
    HeadlessGame game;
    game.Data("templates/World.json", R"({ "Light": {}, "Ambience": {}, "children": [
        { "name": "Camera", "Camera": { "world": "..", "light": "..", "ambience": ".." } },
        { "name": "House", "position": [0, 0, 9], "BoxCollider": {}, "children": [
          { "name": "Sign", "from": "ui/Sign", "position": [0, 1, 0] } ] } ] })");
    const auto village = game.Spawn("World"), map = game.Spawn("World");
    // The village's house now stands nearer than the map's, so a pick that ignored worlds would
    // hit the wrong one.
    village->Find("House")->SetLocalPosition({0, 0, 5});
    map->Get<Light>()->intensity = 2;
    map->Get<Ambience>()->atmosphere.fogEnd = 70;
    // With the map shifted and scaled, the sign agrees with the camera only if the whole transform
    // is applied.
    map->SetPosition({0.1f, 0, 0});
    map->SetLocalScale(Vec3(1.2f));
    // This makes the village's light and fog the last enabled, yet the map's camera names its own
    // and has the higher id.
    village->SetActive(false);
    village->SetActive(true);

    const auto camera = Camera::Main();
    CHECK(camera == map->GetInChildren<Camera>());
    CHECK(The<Stage>().SunOf(*camera).intensity == 2);
    CHECK(The<Stage>().AtmosphereOf(*camera).fogEnd == 70);
    CHECK(Picking::At(The<Display>().size / 2.f).node == map->Find("House"));

    // A sign stands on its place in the world, at the size of the interface, and only in its own world.
    const Vec2 foot = camera->WorldToScreenPoint(map->Find("House/Sign")->Position());
    const Rect board = RectTransform::Of(*map->Find("House/Sign/Face/Board")).ScreenRect();
    // y runs down, so (0.5, 1) is the middle of the board's lower edge.
    CHECK(glm::distance(board.PointAt({0.5f, 1}), foot) < 0.01f);
    CHECK(board.Size().y == doctest::Approx(84 * The<Display>().size.y / 1920));
    // Both worlds have a sign, but only one page counts.
    CHECK(Canvas::Pages().size() == 1);
    CHECK(RectTransform::Of(*map->Find("House/Sign/Face/Board")).Contains(board.PointAt({0.99f, 0.01f})));
    CHECK(glm::length(map->Find("House/Sign/Face")->InverseTransformPoint({foot, 0})) < 0.01f);

    // A higher order outweighs age, and the pointer follows the camera to the other world.
    village->GetInChildren<Camera>()->order = 1;
    CHECK(Picking::At(The<Display>().size / 2.f).node == village->Find("House"));
}

TEST_CASE("in a wide window the picture keeps its shape, and the pointer counts from the picture's corner") {
    using enum InputEvent::Kind;
    HeadlessGame game;
    std::vector<InputEvent> heard;
    The<Presenter>().Start();
    The<Input>().onEvent.Add(game, [&](const InputEvent& event) { heard.push_back(event); });

    // A height of 960 allows a picture 540 wide, which leaves 500 on either side: the pointer at
    // 510 is 10 into the picture.
    The<NullWindow>().size = {1540, 960};
    The<NullWindow>().events = {{.kind = FocusLost}, {.kind = PointerDown, .position = {510, 20}}};
    game.Frames();
    CHECK(The<Display>().size == Vec2(540, 960));
    REQUIRE(heard.size() == 2);
    CHECK(heard[1].position == Vec2(10, 20));

    // This window is narrower than 9 to 16, so the picture fills it without margins.
    The<NullWindow>().size = {400, 960};
    The<NullWindow>().events = {{.kind = Quit}};
    game.Frames();
    CHECK(The<Display>().size == Vec2(400, 960));
    CHECK(The<Loop>().Quitting());
}
