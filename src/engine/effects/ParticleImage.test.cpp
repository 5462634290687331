#include "engine/Devices.h"
#include "engine/Display.h"
#include "engine/render/Renderer.h"
#include "testing/HeadlessGame.h"

#include <doctest/doctest.h>

TEST_CASE("a particle of the interface is painted in its colour and size, and up is up") {
    HeadlessGame game;
    ProvideWindow({.offScreen = true});
    The<Display>().size = {108, 192};
    game.Build(R"({"Camera": {"background": "#000000"}})");
    game.Build(R"({"Canvas": {}, "children": [{"size": 1, "ParticleImage": {"sprite": "star"},
        "ParticleSystem": {"burst": 1, "life": 9, "size": 300, "facing": "viewer", "colors": ["#FF0000"],
                           "direction": [0, 1, 0], "spread": 0, "speed": 500}}]})");
    game.Seconds(1);
    const Pixels picture = The<Renderer>().Shot();
    const auto isRed = [&](int x, int y) { return picture.At(x, y)[0] > 200 && picture.At(x, y)[1] < 50; };
    CHECK(isRed(54, 46));
    CHECK(isRed(57, 46));
    CHECK(!isRed(74, 46));
    CHECK(!isRed(54, 96));
    CHECK(!isRed(54, 146));
}
