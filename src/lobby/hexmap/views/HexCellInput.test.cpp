/*
 * Plays the map with a scripted finger and checks what the player would hear and see and which
 * orders come of it: drags and taps on cells, refusals, hint arrows, and swipes of the camera.
 * MapGame sets up the map and moves time on, and Heard tells what has happened since it was last
 * asked.
 */
#include "engine/Display.h"
#include "engine/input/ScriptedFinger.h"
#include "engine/sound/Sounds.h"
#include "lobby/hexmap/views/CameraHexMap.h"
#include "screens/registry/GameInfoRegistredObject.h"
#include "testing/MapGame.h"

#include <doctest/doctest.h>

using namespace Orvik::Hexmap;
using enum HexOwner;

namespace {

// Stops the sounds after reading them, so that the next check hears only what came since.
std::string SoundsOfTheTouch() {
    std::string playing;
    for (const std::string name : {"start", "correct", "wrong"})
        if (The<Sounds>().IsPlaying(name + "Touch"))
            playing += name;
    The<Sounds>().StopAll(0);
    return playing;
}

Vec2 PixelOfCell(MapGame& game, int id) {
    return ScriptedFinger::PixelOf(game.Cell(id).GetNode());
}

} // namespace

TEST_CASE("a drop is judged, and the tutorial hears of it either way") {
    // The sound is the one after the release, and an empty one means that the press found no army
    // to command. With a single man on cell 0 the drop on 5 is refused, yet MoveArmy1 is heard,
    // because the tutorial is told before the drop is judged.
    const struct {
        int from, to;
        std::vector<MapGame::Garrison> changes;
        std::string sound, heard;
    } cases[] = {{0, 5, {}, "correct", "MoveArmy1, created 0-5"},
                 {4, 8, {}, "correct", "MoveArmy2, created 4-8"},
                 {4, 2, {}, "correct", "march"},
                 {0, 7, {}, "wrong", ""},
                 {0, 1, {}, "wrong", ""},
                 {0, 0, {}, "wrong", ""},
                 {0, 6, {{6, Blue, 1}}, "wrong", ""},
                 {0, 5, {{0, Blue, 1}}, "wrong", "MoveArmy1"},
                 {5, 10, {{5, Blue, 9}}, "wrong", "MoveArmy3"},
                 {7, 4, {}, "", ""},
                 {3, 0, {}, "", ""}};
    MapGame game;
    for (const auto& [from, to, changes, sound, heard] : cases) {
        CAPTURE(from);
        CAPTURE(to);
        game.Garrisons(changes);
        game.FingerDown(game.Cell(from).GetNode());
        // A press sounds just where the release will: the armies that take the press end in
        // correct or wrong.
        CHECK(SoundsOfTheTouch() == (sound.empty() ? "" : "start"));
        game.FingerTo(game.Cell(to).GetNode());
        game.FingerUp();
        CHECK(SoundsOfTheTouch() == sound);
        CHECK(game.Heard() == heard);
        // A row that starts on a foreign cell may swipe the map instead; this takes the swipe
        // back, and the pause lets the camera return.
        game.loader->camera->GetNode().Get<CameraHexMap>()->ApplyDialogueOffset(Math::zero);
        game.Seconds(0.4);
    }
}

TEST_CASE(
    "a cell that is out of reach and an army that is busy say so for a moment, and the map stands still") {
    MapGame game({{6, Blue, 1}});
    const auto answers = [](const std::string& answer) {
        return std::ranges::count_if(The<Scene>().GetAll<Wording>(),
                                     [&](const auto& text) { return text->Text() == answer; });
    };
    game.DragArmy(0, 7);
    CHECK(answers("Too far!") == 1);
    // The first bubble is still up, so the count shows that the second replaces it.
    game.DragArmy(0, 7);
    CHECK(answers("Too far!") == 1);
    game.Seconds(3.6);
    CHECK(answers("Too far!") == 0);
    // Neither is red, so both give the second answer: cell 6 is blue without a path to it.
    constexpr int ownBehindEnemies = 6, lake = 18;
    for (const int cell : {ownBehindEnemies, lake}) {
        game.DragArmy(0, cell);
        CHECK(answers("No way there!") == 1);
        game.Seconds(3.6);
    }

    const Vec2 before = PixelOfCell(game, 0);
    // Starts a battle and makes the army busy. A tap on its own cell then stays silent; only a
    // release on another cell is refused.
    game.DragArmy(0, 5);
    CHECK(answers("Not yet!") == 0);
    game.Click(game.Cell(0).GetNode());
    CHECK(answers("Not yet!") == 0);
    game.DragArmy(0, 3);
    CHECK(answers("Not yet!") == 1);
    game.Seconds(1);
    CHECK(PixelOfCell(game, 0) == before);
    CHECK(game.Heard() == "MoveArmy1, created 0-5");
}

TEST_CASE("a tap on a cell that takes no orders is answered") {
    // A single man cannot march, so the hint for cell 8 has to come from cell 0 and not from cell
    // 4.
    MapGame game({{4, Blue, 1}});
    const struct {
        int cell;
        std::string sound;
        int arrowFrom; ///< -1 for no arrow.
    } cases[] = {{5, "start", 0}, {8, "start", 0}, {3, "wrong", -1}, {18, "wrong", -1}};
    for (const auto& [cell, sound, arrowFrom] : cases) {
        CAPTURE(cell);
        game.Click(game.Cell(cell).GetNode());
        CHECK(SoundsOfTheTouch() == sound);
        const auto arrow = The<MapInput>().hint;
        REQUIRE(bool(arrow) == (arrowFrom >= 0));
        if (arrow) {
            CHECK(arrow->GetNode().Parent() == &game.Cell(arrowFrom).GetNode());
            // Outlasts the 0.9 seconds of the hint and leaves the arrow time to go.
            game.Seconds(1.7);
            CHECK_FALSE(arrow);
        }
    }
    CHECK(game.Heard() == "");
}

TEST_CASE("the arrow's tip stays under the pointer, and the map stands still") {
    MapGame game;
    const Vec2 far = PixelOfCell(game, 11);
    game.FingerDown(game.Cell(0).GetNode());
    game.FingerTo(far, 0.4);
    const auto cursor = The<MapInput>().activeCursor;
    CHECK(glm::distance(ScriptedFinger::PixelOf(*cursor->direction_bone), far) < 10);
    // Exactly equal, since a drag that begins on an own army does not scroll even a little.
    CHECK(PixelOfCell(game, 11) == far);
    game.FingerUp();
    game.Seconds(0.7);
    CHECK_FALSE(cursor);
}

TEST_CASE("a drag gives no order when things have changed since the press") {
    MapGame game;
    game.FingerDown(game.Cell(4).GetNode());
    game.FingerTo(game.Cell(3).GetNode());
    const auto cursor = The<MapInput>().activeCursor;
    REQUIRE(cursor);

    // doctest runs the whole case again for each subcase, so these changes do not add up.
    SUBCASE("the army is attacked") {
        game.Drop(5, 4);
    }
    SUBCASE("the cell is lost") {
        game.Drop(5, 4);
        game.map->ApplyBattleResult(game.Battles()[0], BattleOutcome::Defeat);
        game.Drop(5, 4);
        game.map->ApplyBattleResult(game.Battles()[0], BattleOutcome::Defeat);
        REQUIRE(game.Tell(4) == "Red 6 Idle");
    }
    SUBCASE("the map was hidden") {
        game.map->Hide();
        CHECK_FALSE(cursor);
        game.map->Show();
    }
    SUBCASE("the settings are open") {
        The<MapInput>().activate = false;
    }
    // Discards what the subcase itself has caused, so that the check below hears only the release.
    game.Heard();
    game.FingerUp();
    CHECK(game.Heard() == "");
    CHECK_FALSE(The<MapInput>().dragStartCell);
}

TEST_CASE("the ground keeps up with a swipe at every size of the window and every frame rate") {
    for (const auto& [size, step] : {std::pair{Vec2(1080, 1920), 1 / 60.0}, {{405, 720}, 1 / 15.0}}) {
        MapGame game;
        The<Display>().size = size;
        game.step = step;
        const Vec2 start = PixelOfCell(game, 20), end = start + size * Vec2(0.05f, -0.04f);
        game.Drag(start, end);
        game.Seconds(1);
        CHECK(glm::distance(PixelOfCell(game, 20), end) < 2);

        // Far enough to run into the limits of the swipe, which is why a fixed position can be
        // expected.
        game.Drag(start, size * Vec2(0.99f, 0.99f));
        game.Seconds(1);
        CHECK(glm::distance(game.loader->camera->GetNode().Position(), Vec3(4, 154.6f, 98)) < 0.01f);
    }
}

TEST_CASE("a swipe does not scroll from the interface, through the blocker or while it is switched off") {
    MapGame game;
    SUBCASE("interface") {
        // Centred, so that the swipe below, which begins at (540, 960), starts on this panel.
        game.Build(
            R"({ "Canvas": {}, "children": [{ "at": "center", "size": [300, 300], "Box": { "style": "panel" } }] })");
    }
    SUBCASE("blocker") {
        GameInfoRegistredObject::Find("Block3DHexMap")->Active(true);
        game.DragArmy(0, 5);
        CHECK(game.Heard() == "");
    }
    SUBCASE("switch") {
        CameraHexMap::DisableDragging();
    }
    const Vec2 before = PixelOfCell(game, 0);
    game.Drag({540, 960}, {900, 1300});
    CHECK(PixelOfCell(game, 0) == before);
}

TEST_CASE("every cell in play of every level lies between the top bar and the fight button") {
    MapGame game;
    for (int level = 1; level <= 6; ++level) {
        game.PutUp(level);
        for (const auto& cell : game.map->mapRender->FindCellViews()) {
            const Vec2 pixel = ScriptedFinger::PixelOf(cell->GetNode());
            const bool needed = cell->Defaults().armySize > 0 || cell->Defaults().defaultOwner == Red ||
                                cell->bonusType != HexBonusType::None;
            // clamp returns the pixel unchanged only if it lies within the bounds. The extra
            // parentheses are there because doctest cannot take apart an expression with ||.
            CHECK((!needed || glm::clamp(pixel, {60, 440}, {1020, 1430}) == pixel));
        }
    }
}
