#include "engine/sound/Sounds.h"
#include "platform/device/Vibrator.h"
#include "platform/storage/Files.h"
#include "player/local/FakeServerAPI.h"
#include "progression/avatars/AvatarManager.h"
#include "testing/LobbyGame.h"
#include "testing/LoggedErrors.h"

#include <doctest/doctest.h>

using Hexmap::HexOwner;

namespace {

void TapBonus(LobbyGame& game, int cellId) {
    game.Map().OnBonusCollected(*game.Map().Cells()[cellId]);
    game.Seconds(1);
}

} // namespace

TEST_CASE("a win outlasts quitting on its reward screens, and counts once") {
    LobbyGame game(LobbyGame::Seasoned);
    game.DragArmy(0, 5);
    game.Press("Fight");
    game.Fight(Verdict::WIN);
    REQUIRE(game.Until([&] { return game.CanPress("Ok"); }, 20));
    game.Restart();
    The<Clock>().SetUtc(The<Clock>().UtcNow() + TimeSpan::FromMinutes(10));
    game.Enter();
    game.FinishLoading();
    CHECK(game.Cell(5).owner == HexOwner::Blue);
    CHECK_FALSE(The<Settings>().Has("LastFightForRaceTrack"));

    game.Reopen();
    CHECK(game.Cell(5).Soldiers() == 19);
    CHECK(game.Me().Stats.HexMapWinBattle == 10);
}

TEST_CASE("the whole army reaches the next map, whenever the player quits on the way") {
    for (const double seconds : {1.0, 3.0, 6.5, 10.0}) {
        CAPTURE(seconds);
        LobbyGame game(LobbyGame::Seasoned);
        game.TakeTheTown();
        game.DragArmy(4, 3);
        game.Seconds(seconds);
        // A recruit arrives. The lobby saves for him while a map stands, and else the village does.
        ++game.Me().ArmySettlementHex;
        ++game.Me().TotalArmySize;
        game.Frames();
        if (!game.Lobby().Map())
            Ref<IServerAPI>(game.GetGame()->Server).As<FakeServerAPI>()->Save();

        game.Reopen();
        REQUIRE(game.Until(
            [&] { return game.Me().CurrentLevelHexmap == 2 && !game.Lobby().IsChangingLevel(); }, 15));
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
    The<Files>().Write(The<Files>().List("map_2").at(0), "{ broken");
    game.Enter();
    game.FinishLoading();
    CHECK(TakeErrors("Failed to load map") == 1);
    CHECK(game.Cell(6).owner == HexOwner::Red);
    CHECK(game.Cell(0).Soldiers() == 60);
}

TEST_CASE("a recruit who arrives while the map is shown stays, also in the frame of a march") {
    LobbyGame game;
    ++game.Me().ArmySettlementHex;
    game.Frames();
    CHECK(game.Cell(0).Soldiers() == 21);

    ++game.Me().ArmySettlementHex;
    game.Map().HandleHexCellDrop(*game.Map().Cells()[0], *game.Map().Cells()[4]);
    CHECK(game.Me().TotalArmySize == 30);
    game.Reopen();
    CHECK(game.Cell(0).Soldiers() == 2);
    CHECK(game.Cell(4).Soldiers() == 28);
}

TEST_CASE("a chest is paid when it is taken, and counted when it is confirmed") {
    LobbyGame game(LobbyGame::Seasoned);
    TapBonus(game, 16);
    game.Seconds(3);
    CHECK(game.Shows("5000"));
    SUBCASE("confirmed") {
        game.Press("OkOnly");
        game.Seconds(4);
        CHECK(game.Shows("7000"));
        CHECK(game.CanPress("Fight"));
    }
    SUBCASE("not confirmed") {}
    game.Reopen();
    CHECK(game.Me().MoneyPoint == 7000);
    CHECK(game.Cell(16).bonusTaken);
}

TEST_CASE("leaving the second map brings both of its troops at once, and shows them in turn") {
    LobbyGame game([](CommanderInfo& me) {
        LobbyGame::Seasoned(me);
        me.CurrentLevelHexmap = 2;
    });
    game.TakeTheTown();
    REQUIRE(game.Until([&] { return game.CanPress("Ok"); }));
    CHECK(game.Me().Fleet.units.Find("troop5"));
    CHECK(game.Me().Fleet.units.Find("troop6"));
    CHECK(game.Shows("Spearmen"));
    CHECK_FALSE(game.Shows("Catapult"));
    game.Press("Ok");
    CHECK(game.Until([&] { return game.Shows("Catapult") && game.CanPress("Ok"); }));
}

TEST_CASE("settings, name and face outlast a restart") {
    LobbyGame game(LobbyGame::Seasoned);
    for (const char* control : {"Settings", "SoundSwitch", "ShakeSwitch", "ChangeFace", "400", "Rename"})
        game.Press(control);
    game.Seconds(0.5);
    game.Type("<b>Oak</b>");
    game.Press("Confirm");
    game.Seconds(1);
    CHECK(game.Shows("<b>Oak</b>"));
    CHECK_FALSE(game.CanPress("CloudSwitch"));
    CHECK_FALSE(game.CanPress("Write"));

    game.Reopen();
    CHECK(The<Sounds>().GlobalVolume() == 0);
    CHECK(The<Vibrator>().enabled);
    CHECK(game.Me().Name == "<b>Oak</b>");
    CHECK(game.Me().AvatarURL == "user_avatar5");
    CHECK(game.Me().MoneyPoint == 4600);
}

TEST_CASE("another language loads the game anew, and leaves the map usable") {
    LobbyGame game(LobbyGame::Seasoned);
    game.Press("Settings");
    game.Press("Languages");
    game.Press("Deutsch");
    CHECK_FALSE(game.IsIn<StateOrvikLobby>());
    game.FinishLoading();
    CHECK(The<Settings>().GetText("Language") == "German");
    game.DragArmy(0, 5);
    CHECK(game.Battles().size() == 1);
    game.Press("Settings");
    CHECK(game.Until([&] { return game.CanPress("Delete"); }));
}

TEST_CASE("a deleted account leaves nothing of village, map or faces") {
    LobbyGame game(LobbyGame::Seasoned);
    game.DragArmy(0, 5);
    game.Round(Verdict::WIN);
    game.Press("Base");
    game.Seconds(1);
    for (const char* control : {"Settings", "ChangeFace", "400", "Delete", "No"})
        game.Press(control);
    game.Seconds(3);
    CHECK(game.Me().Stats.FightsWin == 10);

    game.Press("Delete");
    game.Press("Yes");
    game.Frames(2);
    game.FinishLoading();
    CHECK_FALSE(game.GetGame()->User->lastFight);
    CHECK_FALSE(AvatarManager::Instance()->Find("user_avatar5")->unlocked);
    CHECK(The<Scene>().GetAll<Hexmap::HexMapManager>().size() == 1);

    game.Restart();
    CHECK(The<Files>().List("settlement_").empty());
    game.Launch();
    game.Press("Accept");
    game.FinishLoading();
    CHECK(game.Me().Stats.FightsWin == 0);
    CHECK(game.Cell(5).owner == HexOwner::Red);
    CHECK(game.Me().TotalArmySize == 28);
}
