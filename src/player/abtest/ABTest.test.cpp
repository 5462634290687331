/*
 * Follows one key from the sheet through the draw and a restart to the restored choice.
 */
#include "player/abtest/ABTest.h"
#include "testing/HeadlessGame.h"

#include <doctest/doctest.h>

TEST_CASE("a device stays in its test group for as long as the key is under test") {
    HeadlessGame game;
    const auto sheet =
        ABTest::ConvertToDictionary({{"speed", "test"}, {"speed", "9"}, {"alone"}, {"a", "b", "c"}});
    REQUIRE(sheet == ABTest::Config{{"speed", "test"}});

    auto config = sheet;
    // No values are listed for "speed" yet, so the configuration comes back unchanged.
    CHECK(The<ABTest>().InitTests(config) == sheet);
    CHECK_FALSE(The<ABTest>().IsTest);
    The<ABTest>().configs["speed"] = {"slow", "fast"};
    const auto drawn = The<ABTest>().InitTests(config).at("speed");
    CHECK(drawn != "test");

    game.Restart();
    // The key now has a settled value, which must win over the choice stored before the restart.
    ABTest::Config settled{{"speed", "9"}};
    CHECK(The<ABTest>().LoadTests(settled).at("speed") == "9");
    CHECK_FALSE(The<ABTest>().IsTest);
    config = sheet;
    CHECK(The<ABTest>().LoadTests(config).at("speed") == drawn);
    CHECK(The<ABTest>().KeyTest == "speed_" + drawn);
}
