/*
 * Plays whole visits to the lobby through LobbyGame and checks what the player can press and read,
 * who owns a map cell and what the record counts. A typical case drags an army from cell 0 to cell
 * 5, fights with a verdict fixed beforehand, returns and lets the loading finish, since the map
 * takes over the result only then. Each case builds its own game, for a new player or a seasoned
 * one, sometimes with single values of the record changed on top.
 */
#include "battle/mode/state/VictoryBattleUI.h"
#include "engine/render/scenery/Scenery.h"
#include "engine/scene/Scene.h"
#include "lobby/page/OrvikLobbyRender.h"
#include "platform/storage/Services.h"
#include "player/GameData.h"
#include "player/leaderboard/LastPlace.h"
#include "player/local/FakeServerAPI.h"
#include "player/quests/StartBattle.h"
#include "screens/tabs/DownMenuUI.h"
#include "testing/LobbyGame.h"

#include <doctest/doctest.h>

using Hexmap::HexOwner;

TEST_CASE("a first win is settled before the tutorial chooses its stage, however long the fight took") {
    LobbyGame game;
    CHECK(game.Until([&] { return game.Tip() == "Tip.Hello"; }));
    CHECK(game.OpenTabs() == "Map");
    CHECK_FALSE(game.CanPress("Fight"));
    CHECK(game.Me().TotalArmySize == 28);
    game.Press("Skip");
    game.Seconds(1.5);
    game.DragArmy(0, 5);
    game.Press("Fight");
    game.Fight(Verdict::WIN);
    // doctest runs the whole case once for each of the two subcases, so the empty one stands for
    // the run in which the clock is left alone.
    SUBCASE("the map's timer is still running") {}
    SUBCASE("the map's timer has run out") {
        The<Clock>().SetUtc(The<Clock>().UtcNow() + TimeSpan::FromMinutes(3));
    }
    game.Return();

    // The window of the first wall lies over the loading screen, and the map waits behind both.
    REQUIRE(game.Until([&] { return game.CanPress("Ok"); }));
    // Five seconds with the window still open must not settle anything. Cell 5 stays red here and
    // turns blue only with the end of the loading.
    game.Seconds(5);
    CHECK(game.Cell(5).owner == HexOwner::Red);
    game.FinishLoading();
    CHECK(game.Cell(5).owner == HexOwner::Blue);
    // Exactly one battle is counted, also in the run with the expired timer, where a second
    // settlement by the timer would make it two.
    CHECK(game.Me().Stats.HexMapBattle == 1);
    CHECK(game.OpenTabs() == "Troops Map");
    CHECK_FALSE(game.CanPress("Fight"));
    REQUIRE(game.Until([&] { return game.Tip() != ""; }));
    CHECK(game.Tip() == "Tip.TakeCardLegioner");
}

TEST_CASE("a beaten cell gets no reinforcements while the windows on the way back are open") {
    LobbyGame game(LobbyGame::Seasoned);
    game.Cell(0).armyState->currentSize = 8;
    game.DragArmy(0, 5);
    game.Press("Fight");
    game.Fight(Verdict::WIN);
    game.Return();
    REQUIRE(game.Until([&] { return game.CanPress("Ok"); }));
    game.Seconds(30);
    game.FinishLoading();
    CHECK(game.Cell(5).owner == HexOwner::Blue);
}

TEST_CASE("a draw that takes the cell counts as a victory") {
    LobbyGame game;
    game.Press("Skip");
    game.Seconds(1.5);
    game.Cell(5).armyState->currentSize = 6;
    game.DragArmy(0, 5);
    game.Round(Verdict::DRAW);
    CHECK(game.Cell(5).owner == HexOwner::Blue);
    CHECK(game.Me().Stats.HexMapWinBattle == 1);
    CHECK(game.Until([&] { return game.Tip() == "Tip.TakeCardLegioner"; }));
}

TEST_CASE("the question for a rating hides no victory on the map") {
    LobbyGame game(LobbyGame::Seasoned);
    The<Services>().Set("reviewUrl", "https://example.org/review");
    game.DragArmy(0, 5);
    game.Press("Fight");
    game.Fight(Verdict::WIN);
    game.Return();
    game.GetGame()->User->lastFight->duration = 121;
    const auto question = Localized("Review.Quest2");
    game.FinishLoading();
    REQUIRE(game.Cell(5).owner == HexOwner::Blue);
    game.Seconds(2);
    // The question must be absent two seconds after the cell has changed hands, yet come within
    // the wait that follows. Without the second check the case would also pass if the question
    // never came.
    CHECK(!game.Shows(question));
    CHECK(game.Until([&] { return game.Shows(question); }, 5));
}

TEST_CASE("no tip of the tutorial lies over the celebration of the first land") {
    LobbyGame game([](CommanderInfo& me) {
        LobbyGame::Seasoned(me);
        me.Stats.HexMapWinBattle = 2;
    });
    game.TakeTheTown();
    game.GetGame()->Server.As<FakeServerAPI>()->Save();
    game.Frames(2);
    game.Reopen();
    REQUIRE(game.Until([&] { return game.Lobby().IsChangingLevel(); }, 10));
    // The inner wait ends early on either a tip or the end of the level change. It must therefore
    // run out in full, with the change still going on and no tip.
    CHECK(!game.Until([&] { return game.Tip() != "" || !game.Lobby().IsChangingLevel(); }, 3));
}

TEST_CASE("where the player was beaten stay no more soldiers than he can still send, and he sees nobody go") {
    // garrison is what stands on cell 5 before the attack, stay is what the cell really holds
    // after the defeat, and shown is the number painted on it until the player has left the map
    // page and come back. In the fourth row 30 soldiers stood there and the cell holds 7 at once,
    // but the map goes on showing 30 until the tabs have changed.
    const struct {
        bool isLed, isAttackedTwice;
        int garrison, shown, stay;
    } rows[] = {{true, false, 30, 7, 7},
                {true, true, 30, 7, 7},
                {true, false, 8, 8, 8},
                {false, false, 30, 30, 7},
                {false, true, 30, 7, 7}}; // Who still has to fight is counted.
    for (const auto& row : rows) {
        CAPTURE(row.isLed);
        CAPTURE(row.isAttackedTwice);
        LobbyGame game(LobbyGame::Seasoned);
        game.Cell(0).armyState->currentSize = 20;
        game.Cell(5).armyState->currentSize = row.garrison;
        game.DragArmy(0, 5);
        if (row.isAttackedTwice)
            game.DragArmy(4, 5);
        if (row.isLed)
            game.Round(Verdict::FAIL);
        else
            game.Map().ApplyBattleResult(game.Battles().at(0), Hexmap::BattleOutcome::Defeat);
        CHECK(game.Cell(5).Soldiers() == row.stay);
        // Reads the painted text, not the state behind it, and first lets a second pass on each
        // call so that the text can follow.
        const auto number = [&] {
            game.Seconds(1);
            return game.Map().Cells()[5]->armyRender->sizeText->Get<Wording>()->Text();
        };
        CHECK(number() == std::to_string(row.shown));
        for (const auto& battle : game.Battles())
            CHECK(battle->infoPanel->redArmy->Text() == number());
        game.Press("Troops");
        game.Press("Map");
        CHECK(number() == std::to_string(row.stay));
    }
}

TEST_CASE("a player without soldiers may fight, and two fights open the village") {
    LobbyGame game;
    game.Press("Skip");
    game.Cell(4).armyState->currentSize = 1;
    game.Cell(0).armyState->currentSize = 2;
    game.Seconds(1.5);
    game.DragArmy(0, 5);
    REQUIRE(game.Until([&] { return game.Battles().empty(); }, 60));
    CHECK(game.Cell(0).Soldiers() < 2);
    CHECK(game.CanPress("Fight"));

    game.Reopen();
    game.Round(Verdict::FAIL);
    game.Round(Verdict::FAIL);
    CHECK(game.OpenTabs() == "Troops Map Base");
}

TEST_CASE("the fourth victory on the map opens the backpack") {
    LobbyGame game([](CommanderInfo& me) {
        LobbyGame::Seasoned(me);
        me.Stats.HexMapWinBattle = 3;
        me.Payments = 1; // Else an offer comes up.
    });
    CHECK(game.OpenTabs() == "Troops Map Base");
    game.DragArmy(0, 5);
    game.Round(Verdict::WIN);
    CHECK(game.OpenTabs() == "Troops Map Base Bag");
}

TEST_CASE("a victory tells the place that the leaderboard then shows") {
    constexpr int beyondABand = 12'250, onItsEdge = 12'200, besideAnEqual = 5'050;
    for (const int experience : {beyondABand, onItsEdge, besideAnEqual}) {
        CAPTURE(experience);
        LobbyGame game([&](CommanderInfo& me) {
            LobbyGame::Seasoned(me);
            me.Experience = experience;
        });
        game.Press("Fight");
        game.Fight(Verdict::WIN);
        REQUIRE(game.Until([&] { return game.CanPress("Ok"); }, 30));
        // The place has to be read while the victory window is up, before the return. It is
        // compared with what is stored once the lobby has loaded.
        const auto place = The<Scene>().Get<VictoryRenderSettings>()->position->Text()->Text();
        game.Return();
        game.FinishLoading();
        CHECK(place == std::to_string(LastPlace::Stored()));
    }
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

    game.Round(Verdict::WIN);
    CHECK(game.Cell(5).owner == HexOwner::Blue);
}

TEST_CASE("a battle that was given up or cut off gets its time anew, and so does another that went on") {
    for (const auto& [isCutOff, isLedAgain] : {std::pair(false, false), {false, true}, {true, false}}) {
        CAPTURE(isCutOff);
        CAPTURE(isLedAgain);
        LobbyGame game(LobbyGame::Seasoned);
        game.DragArmy(0, 5);
        game.DragArmy(4, 8);
        // Takes thirty seconds off both battles, so that a renewed time can be told from what was
        // left over.
        game.Seconds(30);
        game.Press("Fight");
        if (isCutOff) {
            REQUIRE(game.Until([&] { return game.IsIn<StateOrvikBattle>(); }, 20));
            game.Restart();
            The<Clock>().SetUtc(The<Clock>().UtcNow() + TimeSpan::FromMinutes(10));
            game.Enter();
        } else {
            game.Fight(Verdict::CAPITULATION);
            game.Return();
        }
        game.FinishLoading();
        REQUIRE(game.Battles().size() == 2);
        for (const auto& battle : game.Battles())
            CHECK(battle->infoPanel->timeText->Text() == "50 sec.");

        if (isLedAgain) {
            game.Round(Verdict::WIN);
            CHECK(game.Cell(5).owner == HexOwner::Blue);
        } else {
            // Each ends like one that nobody led.
            game.Seconds(20);
            // Of the 50 seconds 20 are gone, so both battles must survive the reopening and end
            // about 30 seconds later. The limit of 35 would be too short if reopening gave them 50
            // again.
            game.Reopen();
            CHECK(game.Battles().size() == 2);
            CHECK(game.Until([&] { return game.Battles().empty(); }, 35));
        }
    }
}

TEST_CASE("the fight button leads against somebody, and leaves cells without soldiers to the player") {
    LobbyGame game(LobbyGame::Seasoned);
    game.Cell(5).armyState->currentSize = 0;
    // With cell 5 empty the button has to pick another target. The battle is counted, and cell 5
    // stays red although the round is won.
    game.Round(Verdict::WIN);
    CHECK(game.Me().Stats.HexMapBattle == 1);
    CHECK(game.Cell(5).owner == HexOwner::Red);
}

TEST_CASE("who turns to the backpack before the versus window has come still finds the map when he cancels") {
    LobbyGame game(LobbyGame::Seasoned);
    game.Press("Fight");
    game.Press("Bag");
    game.Press("Cancel");
    game.Seconds(1);
    CHECK(game.Map().IsLive());
}

TEST_CASE("an attack that is asked for during the loading waits for its end") {
    LobbyGame game(LobbyGame::Seasoned);
    game.DragArmy(0, 5);
    game.Press("Fight");
    game.Fight(Verdict::WIN);
    game.Return();
    // The condition also acts: it clicks Ok whenever that can be pressed, until the window with
    // Close has come up.
    REQUIRE(game.Until([&] {
        if (game.CanPress("Ok"))
            ScriptedFinger::Find("Ok")->control->Click();
        return game.CanPress("Close");
    }));
    game.Press("Close");
    REQUIRE(game.Lobby().IsLoading());
    const auto won = game.Battles().at(0);

    SUBCASE("a tap on the battle that was just won is dropped") {
        // AttackOn waits for the end of the loading, finds the battle no longer ongoing and leaves
        // without a window.
        game.Click(*won->infoPanel->board);
        game.Seconds(10);
        REQUIRE(game.IsIn<StateOrvikLobby>());
        CHECK(game.CanPress("Fight"));
    }
    SUBCASE("the fight button waits, and then chooses a new battle") {
        game.Seconds(1);
        CHECK_FALSE(game.CanPress("Fight"));
        game.FinishLoading();
        game.Round(Verdict::WIN);
        CHECK(game.Me().Stats.HexMapBattle == 2);
    }
}

TEST_CASE("only a message for the tower's battle starts an attack") {
    LobbyGame game;
    // The message that must be ignored goes first. After the right one the window would be open,
    // and its absence could not be shown.
    The<GameData>().Messages.Add(Quests::StartBattle{ModeBattle::Classic});
    game.Seconds(1);
    CHECK_FALSE(game.CanPress("Cancel"));
    The<GameData>().Messages.Add(Quests::StartBattle{ModeBattle::RotateTowerCannon});
    CHECK(game.Until([&] { return game.CanPress("Cancel"); }));
}

TEST_CASE("a battle is fought in the land whose map it comes from") {
    LobbyGame game([](CommanderInfo& me) {
        LobbyGame::Seasoned(me);
        me.CurrentLevelHexmap = 4;
    });
    game.Press("Fight");
    game.Fight(Verdict::WIN);
    // The map names its battlefield, and AttackOn hands that name to the battle, so level 4 must
    // bring up the snow layout.
    CHECK(The<Scene>().Find("ModeScene(Clone)")->GetInChildren<Scenery>()->layout == "battlefield/snow");
}
