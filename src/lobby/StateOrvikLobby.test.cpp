#include "app/start/StartGame.h"
#include "engine/Census.h"
#include "engine/text/Localization.h"
#include "lobby/leaders/OrvikLeaderboardRender.h"
#include "lobby/page/OrvikLobbyRender.h"
#include "player/GameData.h"
#include "player/local/FakeServerAPI.h"
#include "player/quests/StartBattle.h"
#include "screens/registry/GameInfoRegistredObject.h"
#include "screens/tabs/DownMenuUI.h"
#include "testing/LobbyGame.h"

#include <doctest/doctest.h>

using Hexmap::HexOwner;

namespace {

/// The tabs that can be pressed, such as "Troops Map".
std::string OpenTabs(const LobbyGame& game) {
    std::string open;
    for (const std::string tab : {"Troops", "Map", "Base", "Bag"})
        if (game.CanPress(tab))
            open += (open.empty() ? "" : " ") + tab;
    return open;
}

bool ShowsBoard(const LobbyGame& game) {
    return game.Lobby().MapPage()->Leaderboard().Root()->ActiveInHierarchy();
}

} // namespace

TEST_CASE("a first win is settled before the tutorial chooses its stage, however long the fight took") {
    LobbyGame game;
    CHECK(game.Until([&] { return game.Tip() == "Tip.Hello"; }));
    CHECK(OpenTabs(game) == "Map");
    CHECK_FALSE(game.CanPress("Fight"));
    CHECK(game.Me().TotalArmySize == 28);
    game.Press("Skip");
    game.Seconds(1.5);
    game.DragArmy(0, 5);
    game.Press("Fight");
    game.Fight(Verdict::WIN);
    SUBCASE("the map's timer is still running") {}
    SUBCASE("the map's timer has run out") {
        The<Clock>().SetUtc(The<Clock>().UtcNow() + TimeSpan::FromMinutes(3));
    }
    game.Return();

    // The window of the first wall lies over the loading screen, and the map waits behind both.
    REQUIRE(game.Until([&] { return game.CanPress("Ok"); }));
    game.Seconds(5);
    CHECK(game.Cell(5).owner == HexOwner::Red);
    game.FinishLoading();
    CHECK(game.Cell(5).owner == HexOwner::Blue);
    CHECK(game.Me().Stats.HexMapBattle == 1);
    CHECK(OpenTabs(game) == "Troops Map");
    CHECK_FALSE(game.CanPress("Fight"));
    REQUIRE(game.Until([&] { return game.Tip() != ""; }));
    CHECK(game.Tip() == "Tip.TakeCardLegioner");
}

TEST_CASE("a player without soldiers may fight, and two fights open the village") {
    LobbyGame game;
    game.Press("Skip");
    game.Cell(4).armyState->currentSize = 1;
    game.Me().ArmySettlementHex = 2;
    game.Seconds(1.5);
    game.DragArmy(0, 5);
    game.Lobby().MapPage()->LockStartBattle();
    REQUIRE(game.Until([&] { return game.Battles().empty(); }, 60));
    CHECK(game.Cell(0).Soldiers() < 2);
    CHECK(game.CanPress("Fight"));

    game.Reopen();
    game.Round(Verdict::FAIL);
    game.Round(Verdict::FAIL);
    CHECK(OpenTabs(game) == "Troops Map Base");
}

TEST_CASE("a cancelled attack gives the map and the fight button back, and a second one goes ahead") {
    LobbyGame game;
    game.Press("Skip");
    game.Seconds(1.5);
    game.DragArmy(0, 5);
    game.Press("Fight");
    game.Press("Cancel");
    game.Seconds(8);
    REQUIRE(game.IsIn<StateOrvikLobby>());
    CHECK(game.Map().IsLive());

    game.Round(Verdict::CAPITULATION);
    game.Seconds(60);
    REQUIRE_MESSAGE(game.Battles().size() == 1, "a battle that was given up waits for another try");
    game.Round(Verdict::WIN);
    CHECK(game.Cell(5).owner == HexOwner::Blue);
}

TEST_CASE("an attack that is asked for during the loading waits for its end") {
    LobbyGame game(LobbyGame::Seasoned);
    game.DragArmy(0, 5);
    game.Press("Fight");
    game.Fight(Verdict::WIN);
    game.Return();
    REQUIRE(game.Until([&] {
        if (game.CanPress("Ok"))
            ScriptedFinger::Find("Ok")->control->Click();
        return game.CanPress("Close");
    }));
    game.Press("Close");
    REQUIRE(game.Lobby().IsLoading());
    const auto won = game.Battles().at(0);

    SUBCASE("a tap on the battle that was just won is dropped") {
        game.Click(won->infoPanel->GetNode());
        game.Seconds(10);
        REQUIRE(game.IsIn<StateOrvikLobby>());
        CHECK(game.CanPress("Fight"));
    }
    SUBCASE("the fight button chooses a new battle") {
        REQUIRE(game.Until([&] { return game.CanPress("Fight"); }));
        REQUIRE(game.Lobby().IsLoading());
        ScriptedFinger::Find("Fight")->control->Click();
        game.Fight(Verdict::WIN);
        game.Return();
        game.FinishLoading();
        CHECK(game.Me().Stats.HexMapBattle == 2);
    }
}

TEST_CASE("only a message for the tower's battle starts an attack") {
    LobbyGame game;
    The<GameData>().Messages.Add(Quests::StartBattle{ModeBattle::Classic});
    game.Seconds(1);
    CHECK_FALSE(game.CanPress("Cancel"));
    The<GameData>().Messages.Add(Quests::StartBattle{ModeBattle::RotateTowerCannon});
    CHECK(game.Until([&] { return game.CanPress("Cancel"); }));
}

TEST_CASE("the leaderboard closes by its cross and with its page, and holds the player once") {
    LobbyGame game([](CommanderInfo& me) {
        LobbyGame::Seasoned(me);
        me.CurrentLevelHexmap = 2;
    });
    game.Round(Verdict::WIN);
    const auto& rows = game.Lobby().MapPage()->Leaderboard().RowsRender();
    CHECK(std::ranges::count_if(rows, [&](auto& row) { return row->namePlayer->Text() == game.Me().Name; }) ==
          1);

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

TEST_CASE("after the last map the leaderboard is the page, and battles go on") {
    LobbyGame game([](CommanderInfo& me) {
        LobbyGame::Seasoned(me);
        me.CurrentLevelHexmap = 6;
    });
    game.Key(KeyCode::G);
    CHECK(game.Me().CurrentLevelHexmap == 6);
    StartGame::IsDebugMode() = true;
    game.Key(KeyCode::G);
    game.Seconds(1);
    CHECK(OpenTabs(game) == "");
    CHECK_FALSE(game.CanPress("Fight"));
    REQUIRE(game.Until([&] { return !game.Lobby().IsChangingLevel(); }));

    game.Press("Troops");
    game.Press("Map");
    game.Seconds(1);
    CHECK(ShowsBoard(game));
    CHECK_FALSE(game.CanPress("Close"));
    game.Round(Verdict::WIN);
    CHECK(ShowsBoard(game));
    CHECK(game.Me().Stats.FightsWin == 10);
}

TEST_CASE("closing the backpack leads back to the map, from any page") {
    LobbyGame game(LobbyGame::Seasoned);
    game.Press("Troops");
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
            if (each.shownThisHour)
                The<Settings>().SetText("LimitedOfferShownToday",
                                        std::to_string(The<Clock>().UtcNow().Hour()));
        });
        CHECK(game.CanPress("Take") == each.opens);
        CHECK(game.Lobby().MapPage()->Root()->Find("RemoveAds")->ActiveSelf() == each.gift);
    }
}

TEST_CASE("the loading waits for a server that does not answer, and then builds every page once") {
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
    const Ref<Unreachable> line = server;
    game.GetGame()->Server = std::move(server);
    game.Seconds(6);
    CHECK(game.Shows(Localized("NoInternet")));
    CHECK_FALSE(game.Lobby().MapPage());

    line->answers = true;
    game.FinishLoading();
    CHECK_FALSE(game.Shows(Localized("NoInternet")));
    CHECK(The<Scene>().GetAll<Hexmap::HexMapManager>().size() == 1);
}

TEST_CASE("rounds of battle and lobby leave nothing behind") {
    LobbyGame game([](CommanderInfo& me) {
        LobbyGame::Seasoned(me);
        me.CurrentLevelHexmap = 7;
    });
    const auto afterARound = [&] {
        game.Round(Verdict::FAIL);
        game.Seconds(5);
        return Census::Take();
    };
    // The third battle is the first to load an advertisement, which then stays.
    for (int round = 1; round < 3; ++round)
        afterARound();
    const auto third = afterARound();
    CHECK(afterARound() == third);
}
