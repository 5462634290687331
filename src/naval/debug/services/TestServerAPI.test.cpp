/*
 * Runs the server bench in a headless game: once with no address set, once against canned web
 * answers, so that neither case needs a server.
 */
#include "naval/debug/services/TestServerAPI.h"

#include "platform/web/RecordingWeb.h"
#include "testing/BenchRun.h"
#include "testing/HeadlessGame.h"

#include <doctest/doctest.h>

TEST_CASE("without a server, the online bench brings up its form and goes on") {
    const BenchRun run{"TestServerAPI",
                       {"Echo", "Ok", "Get Config", "Save Log"},
                       {"No address is set", "No address is set"}};
    CHECK(run.Faults() == "");
}

TEST_CASE("the stress routine wins one fight for each of its players") {
    HeadlessGame game;
    auto& web = The<RecordingWeb>();
    web.Answer("PlayerProfile", "{}");
    web.Answer("Position", "5");
    web.Answer("GetFight", R"({"ID": 17, "Player1ID": "300"})");
    web.Answer("SetFight", R"("Ok")");
    The<Scene>().Load("TestServerAPI");
    game.Frames();
    const auto bench = The<Scene>().Get<Tessaron::TestServerAPI>();
    Launch(bench->CallerThausand());
    game.Seconds(20);
    // This is countPlayers: 220 made-up players have to bring 220 confirmed fights, so one lost or
    // doubled confirmation fails the check.
    CHECK(bench->CountFinishFight() == 220);
    CHECK(bench->testPlayer2 == "819");
}
