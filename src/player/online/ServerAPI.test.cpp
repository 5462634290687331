#include "player/online/ServerAPI.h"

#include "platform/storage/Services.h"
#include "platform/web/CurlWeb.h"
#include "platform/web/RecordingWeb.h"
#include "testing/HeadlessGame.h"
#include "testing/LoopbackServer.h"

#include <doctest/doctest.h>

namespace {

using Lines = std::vector<std::string>;

struct Client : HeadlessGame {
    RecordingWeb& web = The<RecordingWeb>();
    ServerAPI api{"http://s"};

    /// The requests since the last call, in short.
    Lines Sent() {
        Frames(3);
        Lines lines;
        for (const auto& request : std::exchange(web.sent, {}))
            lines.push_back((request.body ? "POST " : "GET ") + request.url);
        return lines;
    }

    template <class T> std::optional<T> AnswerOf(Request<T> request) {
        std::optional<T> answer;
        request.OnOk(*this, [&](const T& value) { answer = value; }).Run();
        Frames(3);
        return answer;
    }
};

} // namespace

TEST_CASE("a fight against a real server: from the profile to the result") {
    HeadlessGame game;
    game.step = 0.001;
    Provide<Web, CurlWeb>();
    LoopbackServer server([](const LoopbackServer::Visit& visit) -> LoopbackServer::Reply {
        if (visit.target.starts_with("/api/Player/PlayerProfile"))
            return {R"({"ID": "u 1", "Name": "Åsa", "Stats": {"FightsWin": 4}})"};
        if (visit.target.starts_with("/api/Player/GetFight"))
            return {R"({"ID": 17, "Player2": {"Name": "Bo"}})"};
        return {"\"Ok\""};
    });
    const auto serve = [&](const Ref<RoutineTask>& task) {
        REQUIRE(game.Until([&] {
            server.Poll();
            return !task;
        }));
    };
    ServerAPI api(server.Address());
    IServerAPI::Profile player;
    IServerAPI::Fight fight;
    std::string result;

    serve(api.LoadPlayerProfile2("u 1", "", "", 0, false).OnOk(game, [&](auto& got) { player = got; }).Run());
    REQUIRE(player);
    CHECK(player->Name == "Åsa");
    serve(api.StartFight(player->ID, "u2", 50, {game, [&](auto& got) { fight = got; }}));
    REQUIRE(fight);
    CHECK(fight->Player2->Name == "Bo");
    serve(api.StatsFight(player->ID, &player->Stats).Run());
    serve(api.FinishFight(fight->ID, "u2", true, false, ModeBattle::RotateTowerCannon, false)
              .OnOk(game, [&](auto& got) { result = got; })
              .Run());
    CHECK(result == "Ok");

    Lines visits;
    for (const auto& visit : server.visits)
        visits.push_back(visit.method + " " + visit.target);
    REQUIRE(visits ==
            Lines{"POST /api/Player/PlayerProfile?userID=u%201&startMoney=0",
                  "GET /api/Player/GetFight?player1=u%201&player2=u2&rewardAmount=50&randomShips=False"
                  "&twelveShips=True&fourteenBuilding=True",
                  "POST /api/Player/SetStatsFight?idPlayer=u%201",
                  "POST /api/Player/SetFight?idFight=17&idWinner=u2&capitualtion=True&draw=False&mode=1"});
    CHECK(Json::Parse(server.visits[2].body)["FightsWin"].AsInteger() == 4);
}

TEST_CASE_FIXTURE(Client,
                  "a request is sent as often as it is run, with the fields that its operation allows") {
    web.Answer("", "true");
    The<Clock>().utcOffset = TimeSpan::FromHours(-3.5);
    The<Services>().Set("adRewardPassword", "p&w");
    The<Services>().Set("sheetUrl", "http://sheet");
    const auto link = api.SocialLink("", "token", "platform", "u");
    CHECK(Sent().empty());
    link.Run();
    link.Run();
    api.InstallPartShip("", "troop1", "attack", 5).Run();
    api.LoadShopProducts("u", "[1]").Run();
    api.RewardForAds("u").Run();
    api.DeleteAccount("u", "g").Run();
    CHECK(Sent() ==
          Lines{"GET http://s/api/Player/SocialLink", "GET http://s/api/Player/SocialLink",
                "GET http://s/api/Player/InstallPartShip2",
                "GET http://s/api/Player/LoadShopProducts?userID=u&offsetLocalHours=-3&itemsActive=%5B1%5D",
                "GET http://s/api/Player/RewardForAds?userID=u&password=p%26w",
                "GET http://sheet?ssid=&sheet=DeleteAccount&action=SetData4&val1=u&val2=g"});
}

TEST_CASE_FIXTURE(Client, "null is an answer where a record may be missing, and a failure where it may not") {
    web.Answer("", "null");
    CHECK(!AnswerOf(api.LoadDalyDealsBox("u", "deal1")).value());
    int errors = 0;
    api.LoadPlayerProfile("u", "", "", {}, {*this, [&](auto&) { ++errors; }});
    Frames(3);
    CHECK(errors == 1);
}

TEST_CASE_FIXTURE(Client, "the keep-alive calls every thirty seconds, at the latest address only") {
    web.Answer("", "Ok");
    api.SetURL("http://a");
    Seconds(31);
    CHECK(Sent() == Lines(2, "GET http://a/api/Player/Echo"));
    api.SetURL("http://b");
    Seconds(31);
    CHECK(Sent() == Lines(2, "GET http://b/api/Player/Echo"));
}

TEST_CASE_FIXTURE(Client, "naval quests stay on the device") {
    auto quest = AnswerOf(api.LoadShipQuest()).value();
    CHECK(quest.ship2 == "kamikaze");
    quest.countDone = 3;
    CHECK(AnswerOf(api.UpShipQuest(quest)) == true);
    CHECK(AnswerOf(api.LoadShipQuest()).value().countDone == 3);
    CHECK(AnswerOf(api.LoadQuestAward()).value().amountGold == 0);
    CHECK(Sent().empty());
}
