/*
 * Tests saving, loading, changing and unloading levels, and the rules that levels must keep. Most
 * cases play on a MapGame, which brings a loader and a running map, and move its time on by frames
 * or seconds. Files and cloud saves are inspected directly, so a case can damage one copy or make
 * the two differ and see which one LoadMap uses. The last case needs no running map: it builds
 * changed levels and reads the faults reported for them.
 */
#include "engine/Census.h"
#include "lobby/hexmap/LevelRules.h"
#include "platform/device/FakeCloudSaves.h"
#include "testing/MapGame.h"

#include <doctest/doctest.h>
#include <fmt/ranges.h>

using namespace Orvik::Hexmap;

TEST_CASE("a save that cannot be used is told in one line and kept aside") {
    MapGame game;
    // A copy, so the extra cell makes the save one too large while the running map keeps its own
    // list.
    auto tooLarge = *game.map->currentHexMapState;
    tooLarge.hexCells.push_back(tooLarge.hexCells[0]);
    const auto sound = game.map->currentHexMapState->ToJson();
    // Both replacements leave valid JSON behind, so these two saves can only be refused for what
    // they contain.
    const auto foreignOwner = Strings::Replace(sound, R"("owner":1)", R"("owner":5)");
    const auto hiddenArmies = Strings::Replace(sound, "currentSize", "currentSjze");
    for (const auto& text :
         std::vector<std::string>{foreignOwner, hiddenArmies, "{}", R"({"hexCelms":[{}]})", "{broken", "null",
                                  R"({"hexCells":null})", R"({"hexCells":[null]})",
                                  R"({"ongoingBattles":null})", tooLarge.ToJson()}) {
        auto& files = The<Files>();
        // Clears the damaged copy of the previous text too, so the last check cannot pass on an
        // old file.
        files.DeleteAll("map_");
        files.Write("map_1_v1_U.info", text);
        game.Frames();
        CHECK_FALSE(game.loader->LoadMap("1", "U", "1"));
        // One message for each text, however many things are wrong with it.
        CHECK(TakeErrors("Failed to load map from file") == 1);
        CHECK(files.Read("map_1_v1_U.info.damaged") == text);
    }
}

TEST_CASE("the file goes before the cloud, and a late cloud is not waited for") {
    MapGame game;
    auto& cloud = The<FakeCloudSaves>();
    cloud.signedIn = true;
    cloud.timing = FakeCloudSaves::Timing::InsideCall;
    // A name with path characters: the file name has to be escaped, while the key in the cloud
    // keeps it as it is.
    const std::string user = "../U";
    // The size of the home army tells which copy was loaded; -1 stands for no usable save.
    const auto homeArmy = [&] {
        const auto state = game.loader->LoadMap("3", user, "1");
        return state ? state->hexCells[0]->Soldiers() : -1;
    };
    game.loader->SaveMap(game.map->currentHexMapState, "3", user, "1");
    CHECK(The<Files>().List("map_") == std::vector{"map_3_v1_" + Files::EscapeName(user) + ".info"});
    // Only the cloud copy learns of the 99 soldiers and the file keeps its 20, so the 20 that is
    // loaded next must come from the file.
    game.map->UpdateSettlement(99, game.user);
    cloud.saves.at("HexMap_3_v1_../U").data = game.map->currentHexMapState->ToJson();
    CHECK(homeArmy() == 20);

    The<Files>().DeleteAll("map_");
    CHECK(homeArmy() == 99);
    // The cloud now answers after LoadMap has returned. With the file gone too, the load has to
    // come back empty.
    cloud.timing = FakeCloudSaves::Timing::NextFrame;
    CHECK(homeArmy() == -1);
    game.loader->DeleteMapSave("3", user, "1");
    // Gives the delayed cloud time to carry out the deletion.
    game.Frames(2);
    CHECK(cloud.saves.empty());
}

TEST_CASE(
    "a change of level shows both numbers, the first time too, and builds the level behind the clouds") {
    MapGame game;
    game.step = 0.05;
    const auto banner = [&] {
        const auto title = game.loader->GetNode().Find("Change")->FindBelow("Title");
        return title ? title->Get<Wording>()->Text() : "";
    };
    const Vec3 resting = game.loader->cloudObject->Offset();
    // The checks below tell the two cases apart by `level == 4`, so the campaign needs at least
    // four levels.
    int level = 4;
    SUBCASE("to a level that there is") {}
    SUBCASE("beyond the last") {
        level = HexMapLoader::LastLevel() + 1;
    }
    std::optional<bool> result;
    game.loader->ChangeLevel(
        level, [&] { return game.loader->LoadHexMapTemplate(level); }, [&](bool built) { result = built; });
    CHECK(game.loader->LoadingNewMap());
    // Long enough for the red cells to turn one after the other, 0.12 seconds each.
    game.Seconds(1.6);
    // The land has followed its town, for the eyes alone.
    CHECK((!game.Cell(5).hexRendererRed->Enabled() && game.Cell(5).Is(HexOwner::Red)));
    game.Seconds(1);
    CHECK(banner() == fmt::format("MAP {}", level - 1));
    CHECK(game.loader->cloudObject->Offset() == resting + game.loader->offsetCloud);
    CHECK(game.map);
    // The first banner stays for 3 seconds after the clouds have closed. By now the second has
    // replaced it and the old level is unloaded.
    game.Seconds(3);
    CHECK(banner() == (level == 4 ? "MAP 4" : "The whole land is ours!"));
    CHECK_FALSE(game.map);
    if (level != 4) {
        // The last banner stays until it is tapped, wherever that is.
        game.Seconds(10);
        CHECK(banner() == "The whole land is ours!");
        game.Click({540, 300});
    }
    // Covers what is left of the 2 seconds of the banner and the half second in which the clouds
    // open.
    game.Seconds(2.5);
    // An empty optional equals neither true nor false, so this also proves that the callback ran.
    CHECK(result == (level == 4));
    CHECK(game.loader->camera->IsLive() == (level == 4));
    CHECK(banner() == "");
    CHECK(game.loader->cloudObject->Offset() == resting);
    CHECK_FALSE(game.loader->LoadingNewMap());
}

// Plays the same round twice and compares what remains. The first round sets the measure, so
// things that live as long as the game count in both, and only what a level adds each time makes a
// difference.
TEST_CASE("a level that is unloaded in the middle of everything leaves nothing behind") {
    MapGame game({{8, HexOwner::Red, -1}});
    const auto playAndUnload = [&] {
        game.Drop(4, 8);
        game.Click(game.Cell(16).GetNode());
        game.Drop(5, 4);
        // The finger is still down when the level goes, so an unfinished drag has to be cleaned up
        // as well.
        game.FingerDown(game.Cell(0).GetNode());
        game.Seconds(0.4);
        game.loader->UnloadCurrentMap();
        CHECK(The<Scene>().GetAll<HexCursor>(Among::All).empty());
        game.FingerUp();
        return Census::Take().ToString();
    };
    const auto first = playAndUnload();
    game.PutUp(1);
    game.map->InitializeMap(nullptr, game.user, 0);
    CHECK(playAndUnload() == first);
}

TEST_CASE("the check names the level and the cell that break a rule") {
    HeadlessGame game;
    // Each row holds a level, one changed value and a part of the fault it must cause. The cell
    // that is named need not be the one that was changed: making cell 10 neutral cuts off cell 15.
    const std::tuple<int, std::string, std::string> cases[] = {
        {1, R"("Cells/Cell9.position": [0, 0, 12])", "level 1, cell 9: it is 12.0 from cell 0"},
        {1, R"("Cells/Cell9.hex": [0, 4])", "level 1, cell 9: it lies on a tile of the layout map/land1"},
        {1, R"("Cells/Cell10.defaultOwner": "Neutral")", "level 1, cell 15: no army can reach it"},
        {1, R"("Cells/Cell0.armySize": 21)", "level 1, cell 0: expected the 20 soldiers"},
        {1, R"("Cells/Cell18.defaultOwner": "Red")", "level 1, cell 1: the tutorial needs TROOP2"},
        {1, R"("Cells/Cell4.defaultOwner": "Red")", "level 1, cell 4: the tutorial needs it blue"},
        {2, R"("Cells.position": [3, 0, 0])", "level 2, cell 0: the home must lie at x = 0"},
        {2, R"("Cells/Cell3.armySize": 2)", "level 2, cell 3: only the home"},
        {2, R"("Cells/Cell6.hasSettlement": true)", "level 2, cell 18: it is a second red settlement"},
        {2, R"("Cells/Cell18.hasSettlement": false)", "level 2: no cell is a red settlement"},
        {2, R"("Cells/Cell27.bonusType": "CHEST")", "level 2, cell 27: its bonus lies next to"}};
    for (const auto& [number, change, fault] : cases) {
        const auto level =
            game.Build(fmt::format(R"({{ "from": "hexmap_{}_v2", "set": {{ {} }} }})", number, change));
        const auto found = fmt::format("{}", fmt::join(FaultsOfLevel(*level, number), "\n"));
        // Other faults may be reported as well, since a single change can break several rules.
        CHECK_MESSAGE(Strings::Contains(found, fault), found);
        level->Destroy();
    }
}
