/*
 * Tests how hexagon coordinates become places, for cells and for the land around them. The cases
 * build levels in a headless game and compare positions, the errors for bad coordinates, and the
 * meshes that the generated land submits for drawing.
 */
#include "lobby/hexmap/views/HexMapPlace.h"

#include "engine/data/DataFolder.h"
#include "engine/render/DrawList.h"
#include "engine/render/scenery/Layouts.h"
#include "engine/render/scenery/Scenery.h"
#include "lobby/hexmap/HexTypes.h"
#include "testing/HeadlessGame.h"
#include "testing/Near.h"

#include <doctest/doctest.h>

TEST_CASE("a cell and a tile of the land meet where both name the same hexagon") {
    HeadlessGame game;
    game.Data("layouts/tile.json", R"({ "tile": { "model": "hex" }, "tiles": [ { "hex": [-3, -7] } ] })");
    const auto level = game.Build(R"({ "from": "hexmap_2_v2", "set": { "Cells/Cell26.hex": [-3, -7] } })");
    const Vec3 cell = level->Find("Cells/Cell26")->Position();
    const Vec3 tile = level->Find("Land")->TransformPoint(The<Layouts>().Get("tile")->ground.bounds.center);
    // Column -3 at 8.66 a step gives -25.98, and row -7 at 5 a step gives -35.
    CHECK(cell == Near({-25.98, 0, -35}));
    CHECK(glm::distance(Vec2(tile.x, tile.z), Vec2(cell.x, cell.z)) < 0.01);
}

// Column and row of the hexagons used elsewhere here add up to an even number, whereas 1 + 2 = 3
// is odd.
TEST_CASE("a place between the hexagons is named with its line, in a level and in a land") {
    HeadlessGame game;
    const auto fault = doctest::Contains(".json:2: ");
    const auto reason = doctest::Contains("[1,2] lies between the hexagons");
    const auto level = [&] { game.Build("{\n\"hex\": [1, 2] }"); };
    game.Data("layouts/land.json", "{ \"tiles\": [\n{ \"hex\": [1, 2] } ] }");
    const auto land = [&] { The<Layouts>().Get("land"); };
    for (const auto& read : std::vector<std::function<void()>>{level, land}) {
        // Each read runs once for each check, so a second attempt has to fail like the first.
        CHECK_THROWS_WITH_AS(read(), fault, DataError);
        CHECK_THROWS_WITH_AS(read(), reason, DataError);
    }
}

TEST_CASE("a level that names no land gets one, which leaves its cells and the trophy free") {
    HeadlessGame game;
    const auto level = game.Build(R"({ "from": "hexmap_2_v2", "set": { "Land.layout": "" } })");
    // HexMapLand lays its tiles in Start, which has to run before the scenery is submitted.
    game.Frames();
    const auto land = level->Find("Land");
    DrawList list;
    list.Begin({{0, 500, -30}, Math::LookRotation(-Math::up, Math::forward), {60, 300, 1, 1000}, 1});
    land->Get<Scenery>()->Submit(list);
    const auto isCovered = [&](HexPlace hex) {
        const Vec3 middle = land->InverseTransformPoint(hex.At(Orvik::Hexmap::cellSpacing));
        const auto isNear = [&](const Vertex& vertex) {
            // Middles of adjoining hexagons lie 10 apart, so a vertex within 0.9 belongs to a tile
            // on this very hexagon.
            return glm::distance(Vec2(vertex.position.x, vertex.position.z), Vec2(middle.x, middle.z)) < .9f;
        };
        return std::ranges::any_of(list.solid.all, [&](const DrawList::Batch& batch) {
            return std::ranges::any_of(batch.style.mesh->vertices, isNear);
        });
    };
    for (const auto& place : level->GetAllInChildren<Orvik::Hexmap::HexMapPlace>())
        CHECK_FALSE(isCovered(place->hex));
    for (const HexPlace hex : {HexPlace{0, 4}, {0, -12}, {4, -4}, {-4, -8}})
        CHECK(isCovered(hex));
    // The bare places outside catch a land that reaches too far, as the covered ones above catch
    // one with gaps.
    for (const HexPlace hex : {HexPlace{0, 8}, {5, -5}, {-5, -5}})
        CHECK_FALSE(isCovered(hex));
}
