/*
 * Checks the two ways of keeping taps from the scene: blockers held by name, and the flag for a
 * pointer over a button. Markers are built one after the other, to show what happens while one is
 * still absent.
 */
#include "screens/blockers/ClickBlockers.h"
#include "screens/blockers/UIBlockFlag.h"
#include "testing/HeadlessGame.h"

#include <doctest/doctest.h>

TEST_CASE("the blockers stand while a name is held, and only where both exist") {
    using namespace ClickBlockers;
    HeadlessGame game;
    const auto putUp = [&](const std::string& tag) {
        const auto marker = game.Build(R"({"GameInfoRegistredObject": {"tag": ")" + tag + R"(",
            "gameObjectsForActivate": ["Wall"]}, "children": [{"name": "Wall", "active": false}]})");
        game.Frames();
        return marker->Find("Wall");
    };
    const auto map = putUp("Block3DHexMap");
    // With one marker absent the name is not kept, so it never needs to be released.
    EnableBlockClick3D("early");
    CHECK(!map->ActiveSelf());

    const auto village = putUp("Block3D");
    const auto standing = [&] { return map->ActiveSelf() + village->ActiveSelf(); };
    EnableBlockClick3D("");
    CHECK(standing() == 0);
    EnableBlockClick3D("unknown");
    EnableBlockClick3D("unknown");
    EnableBlockClick3D("rate");
    DisableBlockClick3D("rate");
    DisableBlockClick3D("never");
    // "unknown" still holds both walls after "rate" has gone; releasing a name that was not held
    // changes nothing.
    CHECK(standing() == 2);
    // One release is enough for a name that was taken twice.
    DisableBlockClick3D("unknown");
    CHECK(standing() == 0);
}

TEST_CASE("the stage knows when the pointer is over a button") {
    HeadlessGame game;
    const auto button = game.Spawn("ui/Button", game.Spawn("start/Stage")->Find("Canvas"));
    game.FingerDown(button);
    game.Frames();
    CHECK(UIBlockFlag::Block3DClick());
    game.FingerTo({10, 10});
    // The flag is renewed once a frame, so a frame must pass before it is read.
    game.Frames();
    CHECK(!UIBlockFlag::Block3DClick());
}
