/*
 * Checks when battles, offers and announcements may come before the player, and what makes them
 * wait. The tests hold the lobby in some state, such as an open leaderboard, tip, wall panel or
 * reward, let time pass and see that nothing cuts in; then they clear the way and see that it
 * comes.
 */
#include "lobby/page/OrvikLobbyRender.h"
#include "player/TroopKind.h"
#include "player/local/FakeServerAPI.h"
#include "screens/turns/Reading.h"
#include "screens/turns/Speak.h"
#include "settlement/state/SettlementManager.h"
#include "settlement/walls/ColonyUpgrade.h"
#include "testing/LobbyGame.h"

#include <doctest/doctest.h>

namespace {

/// A game whose player begins a battle on the map and closes it until the time of the battle is over.
struct MissedBattle : LobbyGame {
    // The clock jumps five minutes while the game is closed, past the end of the battle. It must
    // still be there after loading, because deciding it before the player looks is just what the
    // tests rule out.
    MissedBattle() : LobbyGame(Seasoned) {
        DragArmy(0, 5);
        Frames(2);
        Restart([] { The<Clock>().SetUtc(The<Clock>().UtcNow() + TimeSpan::FromMinutes(5)); });
        Enter();
        FinishLoading();
        REQUIRE(Battles().size() == 1);
    }
    // A decided battle leaves the list, and there was exactly one.
    bool IsDecided() const { return Battles().empty(); }
};

} // namespace

TEST_CASE("a battle that ran out while the game was closed is decided before the player's eyes") {
    MissedBattle game;
    SUBCASE("when he has seen it for two seconds") {
        // Just short of the two seconds; the next check allows for the rest and some slack.
        game.Seconds(1.8);
        CHECK(!game.IsDecided());
        CHECK(game.Until([&] { return game.IsDecided(); }, 2));
    }
    SUBCASE("and neither behind the leaderboard nor from another page") {
        // This second must not be credited later. After the return 1.8 more make 2.8 in all, and
        // still nothing may be decided: the two seconds start afresh.
        game.Seconds(1);
        game.Lobby().MapPage()->ShowLeaderboard();
        game.Seconds(6);
        CHECK(!game.IsDecided());
        game.Press("Close");
        // The other page gets as long a wait as the leaderboard, three times what the map itself
        // needs.
        game.Press("Base");
        game.Seconds(6);
        CHECK(!game.IsDecided());
        game.Press("Map");
        game.Seconds(1.8);
        CHECK(!game.IsDecided());
        CHECK(game.Until([&] { return game.IsDecided(); }, 2));
    }
}

TEST_CASE("the end of the videos is not offered to who reads a tip, nor again to who has looked at it") {
    LobbyGame game([](CommanderInfo& me) {
        LobbyGame::Seasoned(me);
        // With three map wins the offer comes by itself, which both cases rely on.
        me.Stats.HexMapWinBattle = 3;
    });
    const auto isOffered = [&] { return game.Shows(Localized("Offer.NoAds.Title")); };
    SUBCASE("a tip") {
        DialogueManager::Show("Tip.Hello");
        game.Seconds(5);
        CHECK(!isOffered());
        game.Press("Skip");
        // Once the tip is gone the offer follows within two seconds, so it was held back and not
        // dropped.
        CHECK(game.Until(isOffered, 2));
    }
    SUBCASE("looked at") {
        game.Click(The<Scene>().Find("RemoveAds"));
        REQUIRE(game.Until(isOffered, 1));
        game.Press("Close");
        // Leaves the window time to go, or the check below would find the one just closed.
        game.Seconds(1);
        CHECK(!game.Until(isOffered, 5));
    }
}

TEST_CASE("nobody's turn begins between the windows of what the player takes") {
    LobbyGame game(LobbyGame::Seasoned);
    game.Map().player->SetActiveAI(false);
    game.Seconds(3);
    int windows = 0;
    SUBCASE("an offer") {
        // Counts the windows that have to be confirmed before the turn may be served.
        windows = 1;
        game.Click(The<Scene>().Find("RemoveAds"));
        REQUIRE(game.Until([&] { return game.CanPress("Take"); }, 2));
    }
    SUBCASE("a troop and a chest of the map") {
        windows = 2;
        game.Map().onBonusTake.Raise(Hexmap::HexBonusType::TROOP4);
        game.Map().onBonusTake.Raise(Hexmap::HexBonusType::CHEST);
    }
    // Asks for the map while the player is still being served; from here on it must wait for the
    // last window.
    const Turn turn(Page::Map);
    if (windows == 1)
        game.Press("Take");
    // A chest is confirmed with one button, a troop with the other, and the order of the windows
    // does not matter here.
    const std::vector<std::string> buttons{"OkOnly", "Ok"};
    const auto ok = [&] {
        return FindIf(buttons, [&](const auto& button) { return game.CanPress(button); });
    };
    for (; windows > 0; --windows) {
        // Stops at whichever comes first, a window or the turn. If the turn wins while windows are
        // left, the next line fails.
        REQUIRE(game.Until([&] { return turn.IsServed() || ok(); }, 10));
        REQUIRE_FALSE(turn.IsServed());
        game.Press(*ok());
        // Waits until the button has gone, so that one window is not pressed and counted twice.
        REQUIRE(game.Until([&] { return !ok(); }, 5));
    }
    CHECK(game.Until([&] { return turn.IsServed(); }, 5));
}

TEST_CASE("no offer comes over the panel of a wall, but a word about it may") {
    LobbyGame game(LobbyGame::Seasoned);
    game.Press("Base");
    game.Seconds(1);
    auto& walls = *The<Scene>().Get<SettlementManager>()->wallsUpgrade;
    // Starts from no selection, so that the first check shows the village itself to be a rest.
    walls.UnselectWall();
    CHECK(IsAtRest(Page::Any));
    walls.SelectWall(1, "Wall");
    // The same moment is no rest for something that may come anywhere, but is one for what belongs
    // to the village.
    CHECK_FALSE(IsAtRest(Page::Any));
    CHECK(IsAtRest(Page::Village));
    // The wall was not unselected, yet off the village page its panel no longer stands in the way.
    game.Press("Map");
    CHECK(IsAtRest(Page::Any));
}

TEST_CASE("a new wall or troop is announced again to who quits before he has confirmed it") {
    LobbyGame game;
    SUBCASE("a wall") {
        game.Me().Experience = 900;
        game.GetGame()->Server.As<FakeServerAPI>()->Save();
    }
    SUBCASE("a troop") {
        game.FinishLoading();
        game.Lobby().MapPage()->ShowScreenNewCard(*game.GetGame()->Store, game.Me().ID,
                                                  game.GetGame()->Server, TroopKind::TROOP2);
        REQUIRE(game.Until([&] { return game.CanPress("Ok"); }, 5));
    }
    // Starts the game again and confirms whatever stops the loading, returning how many windows
    // that took.
    const auto windowsOnTheWay = [&] {
        game.Restart();
        game.Enter();
        int windows = 0;
        // Looks every half second, because the loading does not end while a window is waiting.
        while (!game.Until([&] { return !game.Lobby().IsLoading(); }, 0.5))
            if (game.CanPress("Ok")) {
                game.Press("Ok");
                ++windows;
            }
        return windows;
    };
    game.Restart();
    game.Enter();
    // The window is up and is left unconfirmed: the next call closes the game over it. That start
    // must announce it again, and the one after, once it was confirmed, must not.
    REQUIRE(game.Until([&] { return game.CanPress("Ok"); }, 20));
    CHECK(windowsOnTheWay() > 0);
    CHECK(windowsOnTheWay() == 0);
}
