/*
 * Checks that armies, conquests, chests and troops survive quitting at awkward moments. Each test
 * brings a game to such a moment, then closes and starts it again with Reopen, or with Restart,
 * Enter and FinishLoading where something has to happen in between. What counts is the state after
 * that second start, read from the map's cells and from the player's record, which have to agree.
 */
#include "platform/storage/Files.h"
#include "player/local/FakeServerAPI.h"
#include "settlement/state/SettlementManager.h"
#include "testing/LobbyGame.h"
#include "testing/LoggedErrors.h"

#include <doctest/doctest.h>

using Hexmap::HexOwner;

namespace {

// Calls the map's handler directly instead of aiming a tap, then leaves a second for what follows.
void TapBonus(LobbyGame& game, int cellId) {
    game.Map().OnBonusCollected(*game.Map().Cells()[cellId]);
    game.Seconds(1);
}

/// Somebody has come out of the castle as a warrior. The village has to have been seen.
void Recruit() {
    // The tests are back on the map by now, so the search must also find a manager whose page is
    // not in sight.
    The<Scene>().Get<SettlementManager>(Among::All)->RecruitWarrior();
}

// The village is left again at once, because the tests go on from the map.
void LookAtVillage(LobbyGame& game) {
    game.Press("Base");
    game.Seconds(0.5);
    game.Press("Map");
}

} // namespace

TEST_CASE("a win outlasts quitting on its reward screens, and counts once") {
    LobbyGame game(LobbyGame::Seasoned);
    game.DragArmy(0, 5);
    game.Press("Fight");
    game.Fight(Verdict::WIN);
    REQUIRE(game.Until([&] { return game.CanPress("Ok"); }, 20));
    game.Restart();
    // The game stays closed for ten minutes, and the win must not depend on how long that was.
    The<Clock>().SetUtc(The<Clock>().UtcNow() + TimeSpan::FromMinutes(10));
    game.Enter();
    game.FinishLoading();
    CHECK(game.Cell(5).owner == HexOwner::Blue);
    // The pending fight has to be gone from the settings, or the next start could settle it again.
    CHECK_FALSE(The<Settings>().Has("LastFightForRaceTrack"));

    game.Reopen();
    // Of the 20 soldiers at home one stays behind and 19 march. The second start must find the
    // same 19 and still a single win.
    CHECK(game.Cell(5).Soldiers() == 19);
    CHECK(game.Me().Stats.HexMapWinBattle == 10);
}

TEST_CASE("the whole army reaches the next map, whenever the player quits on the way") {
    // Each delay quits at another point between the fall of the town and the next map.
    for (const double seconds : {1.0, 3.0, 6.5, 10.0}) {
        CAPTURE(seconds);
        LobbyGame game(LobbyGame::Seasoned);
        LookAtVillage(game);
        game.TakeTheTown();
        game.DragArmy(4, 3);
        game.Seconds(seconds);
        // Recruited while the land is changing hands: this soldier must not get lost between the
        // old map and the new one.
        Recruit();
        game.Reopen();
        REQUIRE(game.Until(
            [&] { return game.Me().CurrentLevelHexmap == 2 && !game.Lobby().IsChangingLevel(); }, 15));
        // The 28 soldiers of the seasoned player and the recruit make 29. All of them stand on the
        // first cell, and the cell, the map's sum and the record agree.
        CHECK(game.Cell(0).Soldiers() == 29);
        CHECK(game.Map().currentHexMapState->SoldiersOf(HexOwner::Blue) == 29);
        CHECK(game.Me().ArmySettlementHex == 29);
    }
}

TEST_CASE("a damaged map costs its conquests and no soldier") {
    LobbyGame game([](CommanderInfo& me) {
        LobbyGame::Seasoned(me);
        me.CurrentLevelHexmap = 2;
        me.TotalArmySize = 60;
    });
    game.DragArmy(0, 1);
    game.Seconds(3);
    game.Round(Verdict::WIN);
    REQUIRE(game.Cell(6).owner == HexOwner::Blue);
    game.Restart();
    // Written after the game has closed and before the lobby reads it. If no save of map 2
    // existed, at(0) would throw and fail the test instead of letting it pass for nothing.
    The<Files>().Write(The<Files>().List("map_2").at(0), "{ broken");
    game.Enter();
    game.FinishLoading();
    // Takes the expected error out of the log and makes sure that it was reported exactly once.
    CHECK(TakeErrors("Failed to load map") == 1);
    // The conquest is undone, while all 60 soldiers are back on the home cell.
    CHECK(game.Cell(6).owner == HexOwner::Red);
    CHECK(game.Cell(0).Soldiers() == 60);
}

TEST_CASE("a recruit joins the army at home at once, and marches with it") {
    LobbyGame game(LobbyGame::Seasoned);
    LookAtVillage(game);
    Recruit();
    CHECK(game.Cell(0).Soldiers() == 21);
    CHECK(game.Me().ArmySettlementHex == 21);

    Recruit();
    // Two recruits make 22 at home. One stays and 21 join the 8 on cell 4, which gives the 29
    // checked below and 30 in all.
    game.Map().HandleHexCellDrop(*game.Map().Cells()[0], *game.Map().Cells()[4]);
    CHECK(game.Me().TotalArmySize == 30);
    game.Me().TotalArmySize = 5; // as a record from the cloud may have it
    game.GetGame()->Server.As<FakeServerAPI>()->Save();
    game.Frames();
    // The false 5 does not last: the record again holds what stands on the map.
    CHECK(game.Me().TotalArmySize == 30);
    game.Reopen();
    CHECK(game.Cell(0).Soldiers() == 1);
    CHECK(game.Cell(4).Soldiers() == 29);
}

TEST_CASE("a chest is paid when it is taken, and counted when it is confirmed") {
    LobbyGame game(LobbyGame::Seasoned);
    TapBonus(game, 16);
    game.Seconds(3);
    // The window still shows the old sum. The chest's 2000 are added to the display on confirming,
    // though the record has them either way.
    CHECK(game.Shows("5000"));
    SUBCASE("confirmed") {
        game.Press("OkOnly");
        game.Seconds(4);
        CHECK(game.Shows("7000"));
        CHECK(game.CanPress("Fight"));
    }
    // Empty on purpose: doctest runs the test once more without the press, so the game is closed
    // with the window open.
    SUBCASE("not confirmed") {}
    game.Reopen();
    CHECK(game.Me().MoneyPoint == 7000);
    CHECK(game.Cell(16).bonusTaken);
}

TEST_CASE("a land that is won has no more fights, pays its free chests and shows them as one") {
    LobbyGame game(LobbyGame::Seasoned);
    for (const int chest : {1, 16}) {
        game.Cell(chest).bonusType = Hexmap::HexBonusType::CHEST;
        // Gives the red neighbours of both chests to the player, so that no enemy stands beside
        // them any longer.
        for (const auto& cell :
             Hexmap::NeighboursOf(game.Map().Cells(), *game.Map().Cells()[chest], HexOwner::Red))
            cell->State().owner = HexOwner::Blue;
    }
    REQUIRE(game.Until([&] { return game.CanPress("Fight"); }));
    game.TakeTheTown();
    game.Frames(2);
    CHECK_FALSE(game.CanPress("Fight"));
    REQUIRE(game.Until([&] { return game.CanPress("OkOnly"); }));
    // 5000 and twice 2000, paid before the window is confirmed. The single press below must be
    // enough for both chests and must not pay again.
    CHECK(game.Me().MoneyPoint == 9000);
    // The next land waits for the confirmation.
    CHECK_FALSE(game.Lobby().IsChangingLevel());
    game.Press("OkOnly");
    REQUIRE(game.Until([&] { return game.Me().CurrentLevelHexmap == 2; }));
    CHECK(game.Me().MoneyPoint == 9000);
}

TEST_CASE("the end of the campaign brings every troop that is still missing") {
    const int last = Hexmap::HexMapLoader::LastLevel();
    // On the last level the town still has to fall; one past it the campaign is already over when
    // the game starts, and the troops must come without any fight.
    for (const int level : {last, last + 1}) {
        CAPTURE(level);
        LobbyGame game([&](CommanderInfo& me) {
            LobbyGame::Seasoned(me);
            me.CurrentLevelHexmap = level;
        });
        const auto missing = [&] {
            return std::ranges::count_if(
                TroopKind::All(), [&](const auto& kind) { return !game.Me().Fleet.units.Find(kind.id); });
        };
        if (level == last) {
            // Several troops have to be missing beforehand, or the check below would prove
            // nothing.
            REQUIRE(missing() > 2);
            game.TakeTheTown();
        }
        CHECK(game.Until([&] { return missing() == 0; }, 5));
        game.Reopen();
        CHECK(missing() == 0);
    }
}

TEST_CASE("leaving the second map brings both of its troops at once, and shows them in turn") {
    LobbyGame game([](CommanderInfo& me) {
        LobbyGame::Seasoned(me);
        me.CurrentLevelHexmap = 2;
    });
    game.TakeTheTown();
    REQUIRE(game.Until([&] { return game.CanPress("Ok"); }));
    // Both troops are in the record while the first window is still open, so quitting here would
    // lose neither.
    CHECK(game.Me().Fleet.units.Find("troop5"));
    CHECK(game.Me().Fleet.units.Find("troop6"));
    CHECK(game.Shows("Spearmen"));
    CHECK_FALSE(game.Shows("Catapult"));
    game.Press("Ok");
    CHECK(game.Until([&] { return game.Shows("Catapult") && game.CanPress("Ok"); }));
    // Time alone must not start the change of level; the second window has to be confirmed first.
    game.Seconds(2);
    CHECK_FALSE(game.Lobby().IsChangingLevel());
    game.Press("Ok");
    CHECK(game.Until([&] { return game.Lobby().IsChangingLevel(); }));
}

TEST_CASE("a battle has waited for a rest, however the game ends") {
    LobbyGame game;
    game.DragArmy(0, 5);
    game.Seconds(5);
    SUBCASE("killed in the frame of the return") {
        game.LookAway(3600);
        const auto left = game.disk->files;
        // Puts back the files as they stood right after the return, so that nothing written on
        // closing can help.
        game.Restart([&] { game.disk->files = left; });
    }
    SUBCASE("closed without a return") {
        // The loop is sent to rest and not woken again before the game closes, so no return gets a
        // chance to correct the times.
        The<Loop>().Rest(true);
        The<Loop>().Frame(3600);
        game.Restart();
    }
    game.Enter();
    game.FinishLoading();
    REQUIRE(game.Battles().size() == 1);
    // An hour has passed outside, yet more than 20 seconds of the battle remain: time at rest does
    // not count against it.
    CHECK(game.Battles()[0]->endTime - The<Clock>().Now(Clock::Kind::Game) > 20);
}
