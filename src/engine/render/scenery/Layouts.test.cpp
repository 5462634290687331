/*
 * Checks how a layout that names another in "from" is put together, and that replacements which
 * match nothing are refused.
 */
#include "engine/render/scenery/Layouts.h"

#include "engine/data/DataFolder.h"
#include "testing/HeadlessGame.h"

#include <doctest/doctest.h>

TEST_CASE("a layout can show the place of another one in other colours, with other models and more things") {
    HeadlessGame game;
    game.Data("layouts/wood.json", R"({
        "lands": [ { "colors": ["#00FF00", "#112233"] } ], "patches": [ { "color": "#00FF00" } ],
        "things": [ { "model": "fir", "at": [1, 0, 2] }, { "model": "tuft" }, { "model": "rock" } ] })");
    game.Data("layouts/winter.json", R"({ "from": "wood", "colors": { "#00FF00": "#FFFFFF" },
        "models": { "fir": "snowFir", "tuft": "" }, "things": [ { "model": "tent" } ] })");
    const SceneryLayout winter = The<Layouts>().Read("winter");
    // Only the colour that is named changes; the second one of the land stays.
    CHECK(winter.lands[0].colors == std::vector{Color::Hex(0xFFFFFF), Color::Hex(0x112233)});
    CHECK(winter.patches[0].color == Color::Hex(0xFFFFFF));
    std::string models;
    for (const auto& thing : winter.things)
        models += thing.model + " ";
    // "tuft" is replaced by an empty name and drops out, "rock" is not named and stays, and the
    // look's own "tent" comes last.
    CHECK(models == "snowFir rock tent ");
    // A replaced model keeps the place of the old one.
    CHECK(winter.things[0].at == Vec3(1, 0, 2));

    // Neither "#00FF01" nor "tree" occurs in the wood, so each must make the reading fail.
    for (const char* stale :
         {R"("colors": { "#00FF01": "#FFFFFF" })", R"("models": { "tree": "snowFir" })"}) {
        game.Data("layouts/stale.json", std::string(R"({ "from": "wood", )") + stale + "}");
        CHECK_THROWS_AS(The<Layouts>().Read("stale"), DataError);
    }
}
