/*
 * Plays the lobby through LobbyGame, which takes a function that sets up the player's profile, and
 * then presses buttons, taps the map and lets time pass. The cases cover the leaderboard, the call
 * to the troop page, the end of the campaign, the backpack, the offers, a loading without a server
 * and repeated rounds. Until waits for a state to come, while a fixed number of seconds gives an
 * unwanted effect the time to show.
 */
#include "engine/Census.h"
#include "engine/paint/Label.h"
#include "engine/text/Localization.h"
#include "foundation/info/GameInfo.h"
#include "lobby/hexmap/HexMapLoader.h"
#include "lobby/leaders/OrvikLeaderboardRender.h"
#include "lobby/page/OrvikLobbyRender.h"
#include "player/GameData.h"
#include "player/local/FakeServerAPI.h"
#include "screens/registry/GameInfoRegistredObject.h"
#include "screens/tabs/DownMenuUI.h"
#include "screens/tips/Tip.h"
#include "testing/LobbyGame.h"

#include <doctest/doctest.h>

namespace {

// Asks for the whole hierarchy, so a board that is itself on but lies on a hidden page counts as
// closed.
bool ShowsBoard(const LobbyGame& game) {
    return game.Lobby().MapPage()->Leaderboard().Root()->ActiveInHierarchy();
}

} // namespace

TEST_CASE("the leaderboard closes by its cross and with its page, and holds the player once") {
    LobbyGame game([](CommanderInfo& me) {
        LobbyGame::Seasoned(me);
        me.CurrentLevelHexmap = 2;
    });
    game.Round(Verdict::WIN);
    const auto& rows = game.Lobby().MapPage()->Leaderboard().RowsRender();
    CHECK(std::ranges::count_if(rows, [&](auto& row) { return row->namePlayer->Text() == game.Me().Name; }) ==
          1);

    // Looked up after the round, since each visit to the lobby builds the map anew.
    const auto trophy = &game.Map().btnLeaderboad->GetNode();
    CHECK_FALSE(ShowsBoard(game));
    game.Click(*trophy);
    REQUIRE(ShowsBoard(game));
    game.Seconds(0.5);
    CHECK(game.CanPress("Fight"));
    game.Press("Close");
    CHECK_FALSE(ShowsBoard(game));

    game.Click(*trophy);
    REQUIRE(ShowsBoard(game));
    game.Press("Base");
    game.Seconds(1);
    CHECK_FALSE(GameInfoRegistredObject::Find("Block3D")->gameObjectsForActivate.at(0)->ActiveSelf());
}

TEST_CASE(
    "the leaderboard that opens by itself after a battle closes so, but not one that the player opened") {
    // With false the board is left as it opened, so the end of the loading closes it. With true
    // the player closes it and opens it again by the trophy, so it has to outlast the loading.
    for (const bool opensIt : {false, true}) {
        LobbyGame game([](CommanderInfo& me) {
            LobbyGame::Seasoned(me);
            me.CurrentLevelHexmap = 2;
        });
        game.Press("Fight");
        game.Fight(Verdict::WIN);
        game.Return();
        // The condition also acts: whenever it is asked, it dismisses a window that offers Ok,
        // until the tabs can be pressed.
        REQUIRE(game.Until([&] {
            if (game.CanPress("Ok"))
                game.Press("Ok");
            return game.CanPress("Troops");
        }));
        REQUIRE(ShowsBoard(game));
        if (opensIt) {
            game.Press("Close");
            REQUIRE_FALSE(ShowsBoard(game));
            game.Click(game.Map().btnLeaderboad->GetNode());
        }
        // The loading must still run here, because its end is what closes the board.
        REQUIRE(game.Lobby().IsLoading());
        game.FinishLoading();
        CHECK(ShowsBoard(game) == opensIt);
    }
}

TEST_CASE("no tap on the map opens the leaderboard while one land gives way to the next") {
    LobbyGame game([](CommanderInfo& me) {
        LobbyGame::Seasoned(me);
        me.CurrentLevelHexmap = 2;
    });
    // The key G moves on to the next land only in debug mode, as the case of the last map checks
    // with the mode off and on.
    The<GameInfo>().isDebugMode = true;
    game.Key(KeyCode::G);
    game.Seconds(1);
    game.Click(game.Map().btnLeaderboad->GetNode());
    REQUIRE(game.Lobby().IsChangingLevel());
    REQUIRE(game.Until([&] { return !game.Lobby().IsChangingLevel(); }));
    // A tap that was merely delayed by the change would open the board in this time.
    game.Seconds(1);
    CHECK_FALSE(ShowsBoard(game));
    game.Click(game.Map().btnLeaderboad->GetNode());
    CHECK(ShowsBoard(game));
}

TEST_CASE("the trophy of the first land is locked, and opens nothing") {
    LobbyGame game(LobbyGame::Seasoned);
    game.Click(game.Map().btnLeaderboad->GetNode());
    CHECK_FALSE(ShowsBoard(game));
}

TEST_CASE("the player sees his climb on the leaderboard") {
    LobbyGame game;
    game.Restart();
    game.Enter([](CommanderInfo& me) {
        LobbyGame::Seasoned(me);
        // Set before the lobby loads, as the earlier place from which the player climbs. It lies
        // so far down that his present place is nearer the top.
        The<Settings>().SetInt("LastPosLeaderboad", 1'000'000);
    });
    REQUIRE(game.Until([&] { return game.CanPress("Bag"); }, 20));
    const auto& rows = game.Lobby().MapPage()->Leaderboard().RowsRender();
    const auto* own = FindIf(rows, [](const auto& row) { return bool(row->oldBoard); });
    REQUIRE(own);
    const auto climbs = [&] { return (*own)->oldBoard->ActiveSelf(); };
    CHECK(game.Until(climbs, 1));
    CHECK(game.Until([&] { return !climbs(); }, 2));
}

TEST_CASE("the tip that calls to the troop page goes once the player is there, fights, or is told the same") {
    LobbyGame game([](CommanderInfo& me) {
        me.Stats.FightsWin = me.Stats.FightsFinish = 2;
        // One map win and four attack parts meet what TroopsPage asks for: at least 4 parts and at
        // most 2 map wins for the tutorial, exactly 1 map win for the call.
        me.Stats.HexMapWinBattle = 1;
        me.PartsShip = {{"attack", 4}};
    });
    const auto tip = StoreTips::Find("Tip.EnterUpgradeShip");
    CHECK(game.Until([&] { return tip->IsShown(); }, 1));
    // doctest runs the whole case anew for each subcase, so each starts with the tip up, and the
    // check after them holds for all three.
    SUBCASE("he is there") {
        game.Press("Troops");
    }
    SUBCASE("he waits") {
        CHECK(game.Until([&] { return game.Tip() == "Tip.EnterUpgradeTroop"; }, 30));
        game.Frames(2);
    }
    SUBCASE("he fights") {
        game.DragArmy(0, 5);
        game.Frames(3);
        // CallHere keeps the tip hidden as long as a battle stands on the map, so even a long wait
        // must not bring it back.
        CHECK_FALSE(game.Until([&] { return tip->IsShown(); }, 40));
        CHECK(game.Battles().size() == 1);
    }
    CHECK_FALSE(tip->IsShown());
}

TEST_CASE("after the last map the leaderboard is the page, and battles go on") {
    LobbyGame game([](CommanderInfo& me) {
        LobbyGame::Seasoned(me);
        me.CurrentLevelHexmap = Hexmap::HexMapLoader::LastLevel();
    });
    const auto nameOfMapTab = [&] {
        return game.Lobby().Tabs()->OpenMap()->GetNode().Find("Label")->Get<Label>()->Text();
    };
    CHECK(nameOfMapTab() == "Map");
    game.Key(KeyCode::G);
    CHECK(game.Me().CurrentLevelHexmap == Hexmap::HexMapLoader::LastLevel());
    The<GameInfo>().isDebugMode = true;
    game.Key(KeyCode::G);
    game.Seconds(1);
    CHECK(game.OpenTabs() == "");
    CHECK_FALSE(game.CanPress("Fight"));
    game.Press("Ok", 20);
    REQUIRE(game.Until([&] { return !game.Lobby().IsChangingLevel(); }));

    game.Press("Troops");
    game.Press("Map");
    game.Seconds(1);
    CHECK(ShowsBoard(game));
    // Here the board is the page itself and not a window over the map, so it has no cross to close
    // it.
    CHECK_FALSE(game.CanPress("Close"));
    CHECK(nameOfMapTab() == "Leaders");
    game.Round(Verdict::WIN);
    CHECK(nameOfMapTab() == "Leaders");
    CHECK(ShowsBoard(game));
    CHECK(game.Me().Stats.FightsWin == 10);
}

TEST_CASE("the backpack covers its page but not the tabs, and closing it leads back to the map") {
    LobbyGame game(LobbyGame::Seasoned);
    game.Press("Troops");
    game.Press("Bag");
    // Leaving for the map with the backpack open, and opening it again there, checks that it is
    // not bound to the page where it was first opened.
    game.Press("Map");
    game.Press("Bag");
    game.Seconds(1);
    CHECK_FALSE(game.CanPress("Fight"));
    CHECK_FALSE(game.CanPress("RemoveAds"));
    game.Press("Base");
    game.Press("Bag");
    game.Press("Close");
    game.Seconds(1);
    CHECK(game.Lobby().Tabs()->OpenMap()->IsOn());
    game.DragArmy(0, 5);
    CHECK(game.Battles().size() == 1);
}

TEST_CASE("the offers open by themselves only when they are due") {
    struct Case {
        const char* name;
        int mapWins, gold, payments;
        bool shownThisHour, opens, gift;
    };
    // The gold rows mark the border: 1200 opens nothing and 1199 opens the offer, unless it has
    // been shown in this hour. After a payment neither the offer nor the RemoveAds button appears.
    for (const auto& each : {Case{"a third win", 3, 5000, 0, false, true, true},
                             Case{"a third win of one who has paid", 3, 5000, 1, false, false, false},
                             Case{"enough gold", 8, 1200, 0, false, false, true},
                             Case{"little gold", 8, 1199, 0, false, true, true},
                             Case{"little gold, again in one hour", 8, 1199, 0, true, false, true}}) {
        CAPTURE(std::string(each.name));
        LobbyGame game([&](CommanderInfo& me) {
            LobbyGame::Seasoned(me);
            me.Experience = 2700;
            me.Stats.HexMapWinBattle = each.mapWins;
            me.MoneyPoint = each.gold;
            me.Payments = each.payments;
            // The setting holds the hour of the day as text, and the current hour makes the offer
            // count as already shown.
            if (each.shownThisHour)
                The<Settings>().SetText("LimitedOfferShownToday",
                                        std::to_string(The<Clock>().UtcNow().Hour()));
        });
        game.Seconds(1);
        CHECK(game.CanPress("Take") == each.opens);
        CHECK(game.Lobby().MapPage()->Root()->Find("RemoveAds")->ActiveSelf() == each.gift);
    }
}

TEST_CASE("the loading waits for a server that does not answer, and then builds every page once") {
    // While `answers` is false both calls fail; once it is true they fall back on FakeServerAPI,
    // so one object plays the outage and the recovery.
    struct Unreachable : FakeServerAPI {
        bool answers = false;
        Request<std::string> Echo() override {
            return answers ? FakeServerAPI::Echo() : Request<std::string>::Failed("down");
        }
        Request<int> LoadPositionOrMax(Text board, Text user, int score) override {
            return answers ? FakeServerAPI::LoadPositionOrMax(board, user, score)
                           : Request<int>::Failed("down");
        }
    };
    LobbyGame game;
    game.Restart();
    game.Enter();
    auto server = Make<Unreachable>();
    // Kept to switch the answers on later, since the game takes over the ownership of the server.
    const Ref<Unreachable> line = server;
    game.GetGame()->Server = std::move(server);
    game.Seconds(6);
    CHECK(game.Shows(Localized("NoInternet")));
    CHECK_FALSE(game.Lobby().MapPage());

    line->answers = true;
    game.FinishLoading();
    CHECK_FALSE(game.Shows(Localized("NoInternet")));
    // A loading that started over after the outage could have built a second map.
    CHECK(The<Scene>().GetAll<Hexmap::HexMapManager>().size() == 1);
}

TEST_CASE("rounds of battle and lobby leave nothing behind") {
    LobbyGame game([](CommanderInfo& me) {
        LobbyGame::Seasoned(me);
        me.CurrentLevelHexmap = Hexmap::HexMapLoader::LastLevel() + 1;
    });
    // The troops that he has found on no map.
    while (game.Until([&] { return game.CanPress("Ok"); }, 2))
        game.Press("Ok");
    const auto afterARound = [&] {
        game.Round(Verdict::FAIL);
        game.Seconds(5);
        return Census::Take();
    };
    // The third battle is the first to load an advertisement, which then stays.
    for (int round = 1; round < 3; ++round)
        afterARound();
    const auto third = afterARound();
    // The third census is the measure, and a fourth round that adds or loses anything counted
    // makes the two differ.
    CHECK(afterARound() == third);
}
