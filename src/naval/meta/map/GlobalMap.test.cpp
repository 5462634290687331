/*
 * Checks the island map in a game without a screen: which points are laid out, how a fight moves
 * the islands and the camera, and what remains after the map is gone. Every case builds its map
 * through MapAt. Since moves, zooms and explosions run in updates, the cases let game time pass
 * before they look at the outcome.
 */
#include "naval/meta/map/GlobalMap.h"

#include "engine/Census.h"
#include "engine/physics/Physics.h"
#include "engine/scene/Scene.h"
#include "testing/HeadlessGame.h"
#include "testing/Near.h"

#include <doctest/doctest.h>

using namespace Tessaron;

namespace {

Owned<GlobalMap> MapAt(int point) {
    const auto part = [](const std::string& name) { return The<Templates>().Get("naval/map/" + name); };
    // The values follow the order of the fields. The empty braces keep the default lunge of 0.7,
    // and health starts at 100 because an enemy with none would blow up on its first update.
    auto map = Make<GlobalMap>(GlobalMapData{part("Sea"),
                                             part("Location1")->Get<Location>(),
                                             part("MyIsland"),
                                             part("EnemyIsland"),
                                             part("Camera"),
                                             part("Attack"),
                                             {30},
                                             {},
                                             {100, 100}},
                               point);
    map->CreatePlayerIsland(point);
    map->CreateIslandsEnemy(point);
    map->CreateCamera(point);
    return map;
}

} // namespace

TEST_CASE("the player's location and the next are laid out, and the last one repeats") {
    HeadlessGame game;
    const struct {
        int player, first, last;
    } cases[] = {{3, 1, 8}, {4, 1, 8}, {6, 5, 12}, {11, 9, 16}, {22, 21, 28}};
    // Each location has 4 points. Player 4 is still in the first, while 22 lies in a repeat of the
    // third, which holds 21 to 24, with 25 to 28 laid out behind it.
    for (const auto& row : cases) {
        const auto map = MapAt(row.player);
        CHECK(map->GetPoint(row.first).z == 0);
        CHECK(map->GetPoint(row.last).z == 420);
        // Goes one past the last point, where Get must give null and not throw.
        for (int point = row.first; point <= row.last + 1; ++point)
            CHECK(static_cast<bool>(map->Get(point)) == (point > row.player && point <= row.last));
    }
    CHECK_FALSE(The<Templates>().Get("naval/map/Location3")->Get<Location>()->next);
}

TEST_CASE("an attack lunges and zooms in; a failure falls back, and a win takes the point") {
    HeadlessGame game;
    game.step = 0.1;
    const auto map = MapAt(1);
    map->Attack();
    game.Seconds(3);
    CHECK(map->Player()->Position() == Near(Math::Lerp(map->GetPoint(1), map->GetPoint(2), 0.7f), 0.01f));
    CHECK(Camera::Main()->fieldOfView == 45);
    map->Fail();
    game.Seconds(3);
    CHECK(map->Player()->Position() == Near(map->GetPoint(1)));

    map->Attack();
    // No frame passes after the attack, so this also checks that a win calls off a lunge that
    // hasn't started.
    map->Win();
    game.Seconds(6);
    CHECK(map->Player()->Position() == Near(map->GetPoint(2)));
    CHECK_FALSE(map->Get(2)->Root()->GetInChildren<MeshRenderer>());
    CHECK(Camera::Main()->fieldOfView == 80);
    // The parent of the camera is the root that turns, so its direction is the one compared.
    CHECK(Math::Angle(Camera::Main()->GetNode().Parent()->Forward(), map->GetPoint(3) - map->GetPoint(2)) <
          1);

    // From point 2, six wins reach point 8, the last one laid out; the other three and the attack
    // must do nothing.
    for (int win = 0; win < 9; ++win)
        map->Win();
    map->Attack();
    CHECK(map->CurrentNumber() == 8);
}

TEST_CASE("a destroyed map leaves nothing behind, and puts gravity back") {
    HeadlessGame game;
    // Differs from the map's own gravity, so that a missing restore would show.
    The<Physics>().gravity = {0, -1, 0};
    const auto round = [&] {
        auto map = MapAt(1);
        map->Win();
        game.Frames(3);
        map.reset();
        game.Frames(3);
        return Census::Take();
    };
    // The first round is the baseline, so things that are loaded once and kept don't count as left
    // behind.
    const auto first = round();
    CHECK(round() == first);
    CHECK(The<Scene>().Top().ChildCount() == 0);
    CHECK(The<Physics>().gravity.y == -1);
}
