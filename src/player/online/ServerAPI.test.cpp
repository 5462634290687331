/*
 * Checks which requests the client sends, how often, and how it reads the answers. Most tests use
 * a web that records requests and gives prepared answers or failures; the first three run real
 * HTTP against a small server in the same process. Requests move on only while frames pass, so the
 * helpers run frames before they look at a result. In the real tests the same loop must also poll
 * the server.
 */
#include "player/online/ServerAPI.h"

#include "app/Game.h"
#include "engine/core/Strings.h"
#include "foundation/info/GameInfo.h"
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
        // Taking the list and leaving an empty one behind makes the next call start afresh. A
        // request with a body counts as POST, even if it has no data to carry.
        for (const auto& request : std::exchange(web.sent, {}))
            lines.push_back((request.body ? "POST " : "GET ") + request.url);
        return lines;
    }

    // Empty if the request failed or had no answer within three frames. When `T` is itself
    // optional there are two layers: the outer says that an answer came, the inner whether it held
    // a record.
    template <class T> std::optional<T> AnswerOf(Request<T> request) {
        std::optional<T> answer;
        request.OnOk(*this, [&](const T& value) { answer = value; }).Run();
        Frames(3);
        return answer;
    }
};

/// A game whose requests really leave it.
struct OnlineGame : HeadlessGame {
    LoopbackServer server;

    explicit OnlineGame(LoopbackServer::Handler handler) : server(std::move(handler)) {
        // Waiting for real sockets can take many frames, so each moves the game's time by a mere
        // millisecond.
        step = 0.001;
        // Puts the real web in place of the one that the headless game came with, before a test
        // makes its first request.
        Provide<Web, CurlWeb>();
    }

    // The server answers only when polled, on this same thread; without `Poll` inside the
    // condition the wait could not succeed. The reference turns empty once the task is over, and
    // `REQUIRE` stops the test if that does not happen.
    void Serve(const Ref<RoutineTask>& task) {
        REQUIRE(Until([&] {
            server.Poll();
            return !task;
        }));
    }

    Lines Visits() const {
        Lines lines;
        for (const auto& visit : server.visits)
            lines.push_back(visit.method + " " + visit.target);
        return lines;
    }
};

} // namespace

TEST_CASE("a fight against a real server: from the profile to the result") {
    // Targets are compared by their beginning because the fields follow in the same text. Whatever
    // is neither a profile nor a new fight gets the JSON string "Ok".
    OnlineGame game([](const LoopbackServer::Visit& visit) -> LoopbackServer::Reply {
        if (visit.target.starts_with("/api/Player/PlayerProfile"))
            return {R"({"ID": "u 1", "Name": "Åsa", "Stats": {"FightsWin": 4}})"};
        if (visit.target.starts_with("/api/Player/GetFight"))
            return {R"({"ID": 17, "Player2": {"Name": "Bo"}})"};
        return {"\"Ok\""};
    });
    ServerAPI api(game.server.Address());
    IServerAPI::Profile player;
    IServerAPI::Fight fight;
    std::string result;

    game.Serve(
        api.LoadPlayerProfile2("u 1", "", "", 0, false).OnOk(game, [&](auto& got) { player = got; }).Run());
    // Must hold before the lines below look inside the profile; the same goes for `fight`.
    REQUIRE(player);
    CHECK(player->Name == "Åsa");
    game.Serve(api.StartFight(player->ID, "u2", 50, {game, [&](auto& got) { fight = got; }}));
    REQUIRE(fight);
    CHECK(fight->Player2->Name == "Bo");
    // The pointer leads into `player`, which has to stay unchanged until the task is over. `Serve`
    // waits for that.
    game.Serve(api.StatsFight(player->ID, &player->Stats).Run());
    game.Serve(api.FinishFight(fight->ID, "u2", true, false, ModeBattle::RotateTowerCannon, false)
                   .OnOk(game, [&](auto& got) { result = got; })
                   .Run());
    CHECK(result == "Ok");

    // `REQUIRE` and not `CHECK`, since the body of the third visit is read next. The expected text
    // fixes what the server understands: spaces as %20, truths as True and False, the mode as a
    // number, and the field name `capitualtion` in just this spelling.
    REQUIRE(game.Visits() ==
            Lines{"POST /api/Player/PlayerProfile?userID=u%201&startMoney=0",
                  "GET /api/Player/GetFight?player1=u%201&player2=u2&rewardAmount=50&randomShips=False"
                  "&twelveShips=True&fourteenBuilding=True",
                  "POST /api/Player/SetStatsFight?idPlayer=u%201",
                  "POST /api/Player/SetFight?idFight=17&idWinner=u2&capitualtion=True&draw=False&mode=1"});
    // The 4 came with the profile's answer and goes back in the body, so the statistics survive
    // reading and writing.
    CHECK(Json::Parse(game.server.visits[2].body)["FightsWin"].AsInteger() == 4);
}

TEST_CASE("a real spreadsheet service, which answers from another page, gives its rows and takes a report") {
    // The first page answers with a redirect and no rows, so each call has to make two visits
    // before it has a result.
    OnlineGame game([](const LoopbackServer::Visit& visit) -> LoopbackServer::Reply {
        if (visit.target.starts_with("/exec"))
            return {.status = 302, .headerLines = "Location: /answer\r\n"};
        return {R"([["speed", "test"], ["Å"]])"};
    });
    // The address has a field of its own already, so the client must join the others with "&" and
    // not with a second "?".
    for (const char* address : {"sheetUrl", "errorLogUrl"})
        The<Services>().Set(address, game.server.Address() + "/exec?v=2");
    // The configuration and the error log use different sheets; the two ids show that neither call
    // takes the other's.
    The<Services>().Set("sheetId", "s1");
    The<Services>().Set("errorLogSheetId", "s2");
    The<GameInfo>().versionClient = "1.2";
    IServerAPI::SheetRows rows;

    game.Serve(ServerAPI("").LoadGameConfig("Walls").OnOk(game, [&](auto& got) { rows = got; }).Run());
    // The second row is shorter than the first and must stay so, without being filled up.
    CHECK(rows == IServerAPI::SheetRows{{"speed", "test"}, {"Å"}});
    // The texts hold characters that would otherwise end a field or begin a new header line. In
    // the visits "&" becomes %26, "=" %3D, "#" %23, the line break %0D%0A, and "Å" its two UTF-8
    // bytes %C3%85.
    game.Serve(Game::SendLog("Error", "a&sheet=b #", "Å\r\nHost: c").Run());
    CHECK(game.Visits() == Lines{"GET /exec?v=2&ssid=s1&sheet=Walls&action=GetData", "GET /answer",
                                 "GET /exec?v=2&ssid=s2&sheet=Log&action=SetData3&val1=Error&val2=1.2"
                                 "&val3=a%26sheet%3Db%20%23&val4=%C3%85%0D%0AHost%3A%20c",
                                 "GET /answer"});
}

TEST_CASE("the error page of a real server is no answer: a purchase is sent again, and an admin call fails") {
    int purchases = 0;
    OnlineGame game([&](const LoopbackServer::Visit& visit) -> LoopbackServer::Reply {
        // The count rises only for purchases, because the target is compared first. The first try
        // falls through to the 503 page, and the second gets "true".
        if (visit.target.starts_with("/api/Player/SavePurchasing") && ++purchases == 2)
            return {"true"};
        return {"<html>Try later</html>", 503};
    });
    ServerAPI api(game.server.Address());
    Lines heard;
    // Takes requests of different answer types and writes down one line for each outcome, so a
    // truth appears as "True".
    const auto hear = [&](auto request) {
        request.OnOk(game, [&](const auto& answer) { heard.push_back(Strings::ToText(answer)); });
        game.Serve(request.OnError(game, [&](auto&) { heard.push_back("failed"); }).Run());
    };

    hear(api.Redirect());
    hear(api.SavePurchasing("u", "gold1", "t"));
    // The purchase adds no "failed": a first try that is followed by another does not reach the
    // error handler.
    CHECK(heard == Lines{"failed", "True"});
    // One visit for the admin call, which is not repeated, and two for the purchase.
    CHECK(game.Visits().size() == 3);
}

TEST_CASE_FIXTURE(Client,
                  "a request is sent as often as it is run, with the fields that its operation allows") {
    web.Answer("", "true");
    // Half an hour off a whole number shows the rounding: -3.5 is sent as -3, not as -4.
    The<Clock>().utcOffset = TimeSpan::FromHours(-3.5);
    The<Services>().Set("adRewardPassword", "p&w");
    The<Services>().Set("sheetUrl", "http://sheet");
    const auto link = api.SocialLink("", "token", "platform", "u");
    // Making a request sends nothing yet; the two runs that follow send it twice.
    CHECK(Sent().empty());
    link.Run();
    link.Run();
    api.InstallPartShip("", "troop1", "attack", 5).Run();
    api.LoadShopProducts("u", "[1]").Run();
    api.RewardForAds("u").Run();
    api.DeleteAccount("u", "g").Run();
    // The order of the fields is part of the check. The "&" in the password has to arrive as %26,
    // or the rest would be read as another field.
    CHECK(Sent() ==
          Lines{"GET http://s/api/Player/SocialLink", "GET http://s/api/Player/SocialLink",
                "GET http://s/api/Player/InstallPartShip2",
                "GET http://s/api/Player/LoadShopProducts?userID=u&offsetLocalHours=-3&itemsActive=%5B1%5D",
                "GET http://s/api/Player/RewardForAds?userID=u&password=p%26w",
                "GET http://sheet?ssid=&sheet=DeleteAccount&action=SetData4&val1=u&val2=g"});
}

TEST_CASE_FIXTURE(Client,
                  "every operation goes to its method, and only some are tried again after a failure") {
    The<Services>().Set("adPackagePassword", "pw");
    The<Services>().Set("sheetUrl", "http://sheet");
    // Lets the first try fail and answers the later ones, then compares what was sent with `tries`
    // copies of the expected line. A repeated request must therefore equal the first.
    const auto sends = [&](const auto& call, const std::string& expected, size_t tries) {
        // An operation with a callback has started by itself and returns a task without `Run`, so
        // this is decided by type at compile time.
        if constexpr (requires { call.Run(); })
            call.Run();
        web.Fail("", "down");
        // The first try has to meet the failure before the answers are switched to success.
        Frames(3);
        web.Answer("", "?");
        // Long enough for a second try to go out. As that one gets an answer, a third would show
        // up as a surplus line.
        Seconds(2.1);
        auto lines = Sent();
        for (auto& line : lines)
            line = Strings::Replace(line, "http://s/api/", "");
        CHECK(lines == Lines(tries, expected));
    };
    const auto once = [&](const auto& call, const std::string& expected) { sends(call, expected, 1); };
    const auto again = [&](const auto& call, const std::string& expected) { sends(call, expected, 2); };

    // The two echoes differ on purpose: the one with replies reports its first failure, the
    // keep-alive's is tried again.
    once(api.Echo({}, {}), "GET Player/Echo");
    again(api.Echo(), "GET Player/Echo");
    once(api.Redirect(), "GET Admin/Redirect");
    // This address does not begin with the server's prefix, so it stays whole in the comparison.
    once(api.LoadGameConfig("Walls"), "GET http://sheet?ssid=&sheet=Walls&action=GetData");

    again(api.LoadPlayerProfile2(""), "POST Player/PlayerProfile");
    again(api.LoadPlayerProfile("u"), "POST Player/PlayerProfile?userID=u");
    again(api.LoadPlayerProfile("u", {}), "POST Player/PlayerProfile?userID=u");
    again(api.LoadPlayerProfile("u", "n", "a", {}, {}),
          "POST Player/PlayerProfile?userID=u&name=n&urlAvatar=a");
    // An empty avatar is missing from the address, while the start money is sent as a number.
    once(api.LoadPlayerProfile2("u", "n", "", 6, false),
         "POST Player/PlayerProfile?userID=u&name=n&startMoney=6");
    again(api.ChangeNickname("u", "n"), "GET Player/ChangeNickname?userID=u&newnickname=n");
    once(api.SocialLink("s", "t", "p", "u"),
         "GET Player/SocialLink?socialID=s&token=t&namePlatform=p&userID=u");
    again(api.AddFriend("u", "f"), "POST Player/AddFriend?userID=u&friendID=f");
    again(api.LoadFriends("u"), "GET Player/LoadFriends?userID=u");

    again(api.FindEnemey("u", "b"), "GET Player/GoodEnemy2?userID=u&nameLeaderboard=b");
    again(api.FinishFight(1, "u", false), "POST Player/SetFight?idFight=1&idWinner=u&capitualtion=False");
    once(api.FinishFight(1, "u", false, true, ModeBattle::Classic, false),
         "POST Player/SetFight?idFight=1&idWinner=u&capitualtion=False&draw=True&mode=0");
    again(api.SaveRaceResult("u", "w"), "POST Player/SaveRaceResult?userID=u&winnerID=w");

    again(api.LoadShipsInfo(), "GET Player/ShipsInfo?twelveShips=True");
    again(api.AddShip("u", {}), "GET Player/AddShip?userID=u&twelveShips=True");
    again(api.ChangeAttackShip("u"), "GET Player/ChangeAttackShip?userID=u");
    again(api.ChangeAttackShip("u", "s"), "GET Player/ChangeAttackShip2?userID=u&shipID=s");
    // Using a part is sent once, whereas installing one is repeated.
    once(api.UsePartShip2("u", "s", "p"), "GET Player/UsePartShip2?userID=u&tagShip=s&tagPart=p");
    once(api.UsePartShip2("", "s", "p"), "GET Player/UsePartShip2");
    again(api.InstallPartShip("u", "s", "p", 5),
          "GET Player/InstallPartShip2?userID=u&tagShip=s&tagPart=p&diffPrice=5");
    again(api.BuyUpgradeForBaza("u", "w", 2, {}),
          "POST Player/BuyUpgradeForBaza?userID=u&idUpgradeStructure=w&place=2");
    again(api.BoostUpgrade("u", 2, {}), "POST Player/BoostUpgrade?userID=u&place=2");
    again(api.StatusUpgrades("u", {}), "POST Player/StatusUpgrades?userID=u");

    again(api.LoadPosition("b", "u", Reply<int>()), "GET Leaderboard/Position?userID=u&nameLeaderboard=b");
    again(api.LoadPosition("b", "u", 7), "GET Leaderboard/Position?userID=u&nameLeaderboard=b&score=7");
    again(api.LoadPositionOrMax("b", "u", 7),
          "GET Leaderboard/PositionOrMax?userID=u&nameLeaderboard=b&score=7");
    // The name "n" is passed in but must not appear in the address.
    again(api.LoadScore("b", "u", "n", 7, {}), "GET Leaderboard/Score?userID=u&nameLeaderboard=b&score=7");
    again(api.LoadScores("b", 1, 3, {}), "GET Leaderboard/Scores?nameLeaderboard=b&startPos=1&countUsers=3");

    again(api.LoadAllShopProducts(), "GET Player/Products");
    again(api.SavePurchasing("u", "p", "t"),
          "POST Player/SavePurchasing?userID=u&idProduct=p&tokenRecept=t&offsetLocalHours=0");
    again(api.LoadDalyDealsBox("u", "p"), "GET Player/DalyDealsBox?userID=u&idProduct=p");
    again(api.LoadDeals("u"), "GET Player/GetDeals?userID=u");
    again(api.RewardForAds("u", "gold", 9),
          "GET Player/RewardForAds2?userID=u&password=pw&tagPackage=gold&rewardAmount=9");
    again(api.QuestState("u"), "GET Quest/State?userID=u");
    again(api.RewardQuestChest("u"), "POST Player/RewardQuestChest?userID=u");

    // These three throw while the call is made, so no request needs to be run to see it.
    CHECK_THROWS_AS(api.LoadScore("b", "u", {}), NotImplemented);
    CHECK_THROWS_AS(std::ignore = ServerAPI::GET(1, {}, {}), NotImplemented);
    CHECK_THROWS_AS(std::ignore = api.FinishFight(1, "u", false, false, {}, nullptr, nullptr, true),
                    NotImplemented);
}

TEST_CASE_FIXTURE(Client,
                  "answers are read as numbers, truths and records, whatever the case of their keys") {
    web.Answer("PositionOrMax", "12");
    // Both "True" and "true" are read as a truth; the purchase above was answered in lower case.
    web.Answer("ChangeNickname", "True");
    // The answer says `idUser` where the record has `IDUser`, which is why keys are matched
    // without regard to case.
    web.Answer("Scores", R"([{"idUser": "r", "score": 7, "timeLastUpdate": "2024-05-06T07:08:09Z"}])");
    web.Answer("State",
               R"({"keyChest": {"maxWins": 3, "chest": {"gold": 99.5, "parts": [{"id": "attack"}]}}})");
    CHECK(AnswerOf(api.LoadPositionOrMax("b", "u", 7)) == 12);
    CHECK(AnswerOf(api.ChangeNickname("u", "n")) == true);
    CHECK(AnswerOf(api.LoadScores("b", 0, 1)).value().at(0).IDUser == "r");
    // The first `value` demands an answer, the second that it was not null.
    const auto quest = AnswerOf(api.QuestState("u")).value().value();
    // A key that the answer leaves out gives an empty part and no error.
    CHECK_FALSE(quest.keyMode);
    CHECK(quest.keyChest.value().chest.value().parts.at(0).ID == "attack");
}

TEST_CASE_FIXTURE(Client, "null is an answer where a record may be missing, and a failure where it may not") {
    web.Answer("", "null");
    // The answer itself must have come, or `value` would throw; what it holds is empty.
    CHECK(!AnswerOf(api.LoadDalyDealsBox("u", "deal1")).value());
    int errors = 0;
    // The same null cannot stand for a profile. It goes to the error reply, once and within three
    // frames.
    api.LoadPlayerProfile("u", "", "", {}, {*this, [&](auto&) { ++errors; }});
    Frames(3);
    CHECK(errors == 1);
}

TEST_CASE_FIXTURE(Client, "the keep-alive calls every thirty seconds, at the latest address only") {
    web.Answer("", "Ok");
    api.SetURL("http://a");
    // Echoes go out at 0 and at 30 seconds, so 31 seconds hold exactly two.
    Seconds(31);
    CHECK(Sent() == Lines(2, "GET http://a/api/Player/Echo"));
    api.SetURL("http://b");
    // If the first loop were still running, its echoes to the old address would be in this list
    // too.
    Seconds(31);
    CHECK(Sent() == Lines(2, "GET http://b/api/Player/Echo"));
}

TEST_CASE_FIXTURE(Client, "naval quests stay on the device") {
    auto quest = AnswerOf(api.LoadShipQuest()).value();
    CHECK(quest.ship2 == "kamikaze");
    // Changes just the copy in the test. The 3 read back below shows that `UpShipQuest` stored it.
    quest.countDone = 3;
    CHECK(AnswerOf(api.UpShipQuest(quest)) == true);
    CHECK(AnswerOf(api.LoadShipQuest()).value().countDone == 3);
    CHECK(AnswerOf(api.LoadQuestAward()).value().amountGold == 0);
    // None of the four quest calls above has reached the web.
    CHECK(Sent().empty());
}
