/*
 * Plays the bench scene headless, from the key that starts the tutorial through its tips to a
 * captured cell and the saves left behind.
 */
#include "engine/scene/Scene.h"
#include "lobby/hexmap/HexMapManager.h"
#include "platform/storage/Files.h"
#include "screens/tips/Dialogue.h"
#include "testing/HeadlessGame.h"

#include <doctest/doctest.h>

TEST_CASE("the bench of the map page runs the first stage, and wins every battle whose time is over") {
    HeadlessGame game;
    game.step = 0.1;
    The<Scene>().Load("TestHexMapWithLobbyAndTutorial");
    game.Frames(2);
    const auto map = The<Scene>().Get<Orvik::Hexmap::HexMapManager>();
    // Gives back a question rather than an answer, so that Until() can ask it again; the second
    // pair of brackets further down asks it once.
    const auto shows = [](const char* tip) {
        return [tip] { return DialogueManager::Find(tip)->IsShown(); };
    };

    game.Key(KeyCode::F);
    REQUIRE(game.Until(shows("Tip.Hello")));
    game.Press("Skip");
    // The bench's pupil has no army at home, so the stage tells him to train one.
    REQUIRE(game.Until(shows("Tip.MoveArmy5")));
    game.Drag(map->Cells()[0]->GetNode(), map->Cells()[5]->GetNode());
    REQUIRE(game.Until(shows("Tip.EnterBattle")));
    game.Press("Fight");
    CHECK_FALSE(shows("Tip.EnterBattle")());

    // The cell that the army was dragged to turns Blue through the bench's own victory.
    CHECK(game.Until([&] { return map->Cells()[5]->Is(Orvik::Hexmap::HexOwner::Blue); }, 60));
    CHECK(The<Files>().List("map_1_v1_").size() == 2);
}
