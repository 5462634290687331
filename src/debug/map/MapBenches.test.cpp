/*
 * Tests the map's debug tools by playing them: the campaign bench across a restart, the scripted
 * map player's scrolling and choice of moves, and the loading bench's buttons. Input goes through
 * drags, taps and presses, and the results are read from the map's state, its battles or the text
 * on a panel.
 */
#include "debug/map/CampaignBench.h"
#include "debug/map/MapPlayer.h"
#include "engine/input/ScriptedFinger.h"
#include "engine/overlay/Overlay.h"
#include "testing/MapGame.h"

#include <doctest/doctest.h>

using namespace Orvik::Hexmap;

TEST_CASE("the campaign scene is as it was after a restart in the middle of a battle") {
    HeadlessGame game;
    // Builds the same scene both times, so what the second map knows beyond a fresh level must
    // come from what was saved.
    const auto start = [&] {
        const auto root = game.Build(R"({ "CampaignBench": { "loader": "Map", "playsItselfUnseen": false },
                                          "children": [{ "name": "Map", "from": "map/Loader" }] })");
        game.Frames(2);
        return root->GetInChildren<HexMapManager>();
    };
    auto map = start();
    const auto drag = [&](int from, int to) {
        game.Drag(map->Cells()[from]->GetNode(), map->Cells()[to]->GetNode());
    };
    drag(0, 5);
    game.Seconds(0.5);
    Launch(MapPlayer::TapPanel(map->battles->All().at(0)));
    game.Seconds(0.5);
    CHECK(map->Cells()[0]->State().Soldiers() == 4);
    drag(4, 8);
    const auto before = map->currentHexMapState->ToJson();

    game.Restart();
    The<Clock>().SetUtc(The<Clock>().UtcNow() + TimeSpan::FromSeconds(20));
    map = start();
    // The current cell's id is the one difference allowed, 15 after the restart against 0 before;
    // rewriting it lets all the rest be compared exactly.
    CHECK(Strings::Replace(map->currentHexMapState->ToJson(), R"("currentHexId":15)",
                           R"("currentHexId":0)") == before);
    CHECK(map->battles->All().at(0)->infoPanel->timeText->Text() == "30 sec.");
}

TEST_CASE_FIXTURE(MapGame, "the scripted player scrolls an army out from under the interface") {
    const Vec2 army = ScriptedFinger::PixelOf(Cell(0).GetNode());
    Build(fmt::format(R"({{ "Canvas": {{}}, "children": [
        {{ "at": "fill", "margin": [0, {}, 0, 0], "Button": {{}} }} ] }})",
                      army.y - 100));
    // The same move is made twice. At first the button hides the army, so Make only scrolls and no
    // battle arises; then the army can be reached and the drag starts one.
    for (const size_t battles : {0, 1}) {
        Launch(MapPlayer::Make({.from = Cell(0), .to = Cell(5)}));
        Seconds(2);
        CHECK(Battles().size() == battles);
    }
}

TEST_CASE("who looks at the armies attacks nobody stronger, and nobody who could cost him his reserve") {
    // The rows fit 20 soldiers at cell 0 and the one at cell 4. A reserve of 8 leaves 21 - 8 = 13
    // to lose, so 13 enemies are attacked, while 14 make him march to cell 4 for a way round.
    // Against 21 the 20 are too few even without a reserve, and with all three cells held no move
    // is left.
    const struct {
        int garrison, reserve;
        std::vector<int> cells;
        std::string heedless, watchful;
    } rows[] = {{13, 8, {5}, "0-5", "0-5"}, {14, 8, {5}, "0-5", "0-4"}, {21, 0, {5, 7, 8}, "0-5", ""}};
    for (const auto& row : rows) {
        std::vector<MapGame::Garrison> armies{{4, HexOwner::Blue, 1}};
        for (const int id : row.cells)
            armies.push_back({id, HexOwner::Red, row.garrison});
        const MapGame game(armies);
        const auto next = [&](std::optional<int> reserve) {
            const auto move = MapPlayer::NextMove(*game.map, reserve);
            return move ? fmt::format("{}-{}", move->from->cellId, move->to->cellId) : "";
        };
        // Without a reserve NextMove sets no limit on the enemies.
        CHECK(next({}) == row.heedless);
        CHECK(next(row.reserve) == row.watchful);
    }
}

TEST_CASE("the loading bench saves, loads and changes the level") {
    HeadlessGame game;
    game.step = 0.1;
    The<Scene>().Load("TestHexMapLoading");
    game.Press("Load");
    game.Press("Save");
    CHECK(The<Files>().Exists("map_Level1_v1_" + Files::EscapeName("1.0") + ".info"));
    game.Press("Instance Level");
    const auto loader = The<Scene>().Get<HexMapLoader>();
    // The state must be gone here, or the next check could pass on what the first load left
    // behind.
    CHECK_FALSE(loader->mapManager->currentHexMapState);
    game.Press("Load");
    CHECK(loader->mapManager->currentHexMapState->hexCells.size() == 22);
    game.Press("Change Level");
    game.Seconds(9);
    // Level sizes differ, 22 cells against 28, so the count shows that another level has really
    // come.
    CHECK(loader->mapManager->currentHexMapState->hexCells.size() == 28);
}
