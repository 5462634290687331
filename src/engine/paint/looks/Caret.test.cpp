/*
 * Focuses a text input in a headless game and checks the place that Caret reports, as it arrives
 * at the window.
 */
#include "engine/render/Presenter.h"
#include "engine/scene/Node.h"
#include "platform/window/NullWindow.h"
#include "testing/HeadlessGame.h"

#include <doctest/doctest.h>

TEST_CASE("input methods are told where the field lies that the player types in") {
    HeadlessGame game;
    // A page of 1080 by 1920 is 540 wide at this height, so it spans 500 to 1040.
    The<NullWindow>().size = {1540, 960}; // the picture begins at 500
    The<Presenter>().Start();
    const auto page = game.Build(R"({"Canvas": {}, "children": [
        { "name": "Name", "from": "ui/TextInput", "size": [400, 96], "set": { ".min": [0, 0] } }]})");
    game.Frames(2);
    // Nothing has the focus yet, so nothing was reported.
    CHECK(The<NullWindow>().typesAt == glm::ivec2(0));
    game.Press("Name");
    game.Frames();
    CHECK(The<NullWindow>().typesAt.x > 500);
    CHECK(The<NullWindow>().typesAt.x < 1040);
}
