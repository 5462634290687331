/*
 * Follows map and navy requests from the call to the callback: over loopback servers, without an
 * address, offline, and through the bench of a loaded scene. The loopback case compares the
 * method, the target and the answer in one string. A finished task shows by its `Ref` turning
 * null, which is what the waiting there goes by.
 */
#include "naval/combat/map/DrelmachDataStream.h"

#include <doctest/doctest.h>

#include "foundation/info/GameInfo.h"
#include "naval/debug/map/TestDrelmach.h"
#include "platform/Console.h"
#include "platform/web/CurlWeb.h"
#include "platform/web/RecordingWeb.h"
#include "testing/HeadlessGame.h"
#include "testing/LoopbackServer.h"

using namespace Tessaron;
using Session = DrelmachData::DrelmachSessionData;

TEST_CASE_FIXTURE(HeadlessGame, "each request reaches its service, and its answer the caller") {
    step = 0.001;
    // The curl client lets the requests reach the loopback servers.
    Provide<Web, CurlWeb>();
    LoopbackServer maps([](auto&) { return LoopbackServer::Reply{R"({"complexID": 7})"}; });
    LoopbackServer navy([](auto&) { return LoopbackServer::Reply{R"({"FuelConsuption": 9})"}; });
    The<GameInfo>().server = {{"StrategyMap", maps.Address()}, {"Navy", navy.Address()}};

    std::string answer;
    const auto onMap = [&](const Session& session) { answer = std::to_string(session.complexID); };
    const auto onNavy = [&](const auto& fleet) { answer = std::to_string(fleet.FuelConsuption); };
    const auto served = [&](LoopbackServer& server, const Ref<RoutineTask>& task) {
        // Each try polls the server first, and the comma then yields whether the task has ended.
        REQUIRE(Until([&] { return server.Poll(), !task; }));
        // Reading the answer clears it, so a later request whose callback stays silent cannot pass
        // with the old number.
        return server.visits.back().method + " " + server.visits.back().target + " " +
               std::exchange(answer, "");
    };

    const DrelmachDataStream online(false), offline(true);
    CHECK(served(maps, online.LoadMap("a b", onMap)) == "POST /api/StrategyMap/DrelmachMap?userID=a%20b 7");
    CHECK(served(maps, online.LoadMap("u", 3, onMap)) ==
          "POST /api/StrategyMap/BattleMapTerritory?userID=u&idTerritory=3 7");
    CHECK(served(maps, online.BattleMapTerritory("u", 0, onMap)) ==
          "POST /api/StrategyMap/DrelmachMap?userID=u&idTerritory=0 7");
    // An offline stream still asks the navy service.
    CHECK(served(navy, offline.LoadSourceNavy("n", onNavy)) == "POST /api/Navy/Info?idNavy=n 9");
    CHECK(served(navy, offline.MakeAttack("u", onNavy)) == "POST /api/Navy/MakeAttack?idNavy=u 9");
}

TEST_CASE_FIXTURE(HeadlessGame, "without an address a request says so once and never answers") {
    // The map service is not listed and the navy has an empty address, so both ways of having none
    // are met.
    The<GameInfo>().server = {{"Navy", ""}};
    int lines = 0, answers = 0;
    const Console::Listener listener([&](auto&) { ++lines; });
    const auto map = DrelmachDataStream(false).LoadMap("u", [&](auto&) { ++answers; });
    const auto navy = DrelmachDataStream(false).MakeAttack("u", [&](auto&) { ++answers; });
    Seconds(5);
    CHECK((!map && !navy));
    // Two lines for two requests, even after five seconds, show that nothing is tried again.
    CHECK(lines == 2);
    CHECK(answers == 0);
}

TEST_CASE_FIXTURE(HeadlessGame, "offline the scene's level is there before the call returns") {
    The<Scene>().Load("TestDrelmach");
    Session got;
    DrelmachDataStream(true).LoadMap("u", 3, [&](const Session& session) { got = session; });
    // Only the level is filled in; the user `u` who asked does not show up in the session.
    CHECK(got.userID == "");
    CHECK(got.levelData.cells.size() == 90);
    // Nine of the 90 cells hold something, which leaves 81 empty.
    CHECK(std::ranges::count(got.levelData.cells, "", &CellData::content) == 90 - 2 - 7);
}

TEST_CASE_FIXTURE(HeadlessGame, "the bench keeps the service's level and its own players") {
    The<Scene>().Load("TestDrelmach");
    const auto bench = The<Scene>().Get<TestDrelmach>();
    bench->offlineMode = false;
    std::optional<Session> got;
    bench->onLoaded.Add(*this, [&](const Session& session) { got = session; });

    // Each subcase runs the test again from the top, so the two do not share a scene.
    SUBCASE("after a failed try") {
        The<GameInfo>().server = {{"StrategyMap", "http://maps"}};
        // The first try fails with a 500, so the wait below ends only if the request is repeated
        // by itself.
        The<RecordingWeb>().Answer("", "", 500);
        Seconds(3);
        The<RecordingWeb>().Answer("", R"({"userID": "other", "secname": "s", "levelData": {"sizeX": 4}})");
        REQUIRE(Until([&] { return got.has_value(); }));
        // The service's `other` does not survive, and `player1` is there although the answer has
        // none.
        CHECK(got->userID + got->secname == "testers");
        CHECK(got->levelData.sizeX == 4);
        CHECK(got->player1);
    }
    SUBCASE("or complains") {
        Seconds(3);
        CHECK(TakeErrors("Session data dont obtained") == 1);
        CHECK_FALSE(got);
    }
}
