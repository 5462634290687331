/*
 * Plays one long visit to the village with a real lobby and a fake server, following the money
 * through a video, an offer and a purchase of keys.
 */
#include "lobby/StateOrvikLobby.h"
#include "player/local/FakeServerAPI.h"
#include "shop/Sale.h"
#include "testing/WholeGame.h"

#include <doctest/doctest.h>

TEST_CASE("in the village a video pays once, keys are sold, and taking an offer ends the videos") {
    WholeGame game;
    game.step = 1.0 / 20;
    game.StartToLobby();
    auto& stats = game.Me().Stats;
    stats.FightsFinish = stats.FightsWin = stats.HexMapWinBattle = 9;
    game.Me().MoneyPoint = 1500;
    game.GetGame()->Server.As<FakeServerAPI>()->Save();
    game.Restart();
    game.StartToLobby();
    game.Seconds(7);
    // Windows may lie over the tabs after loading; they are closed one by one until the village
    // can be reached.
    while (!game.CanPress("Base"))
        game.Press(game.CanPress("Close") ? "Close" : "Ok");
    game.EnterVillage();

    game.Press("GoldButton(Clone)");
    game.Seconds(7.5);
    // The old sum stays in sight until the reward is confirmed; then the video's 800 make it 2300.
    CHECK(game.Shows("1500"));
    game.Press("OK");
    game.Seconds(3);
    CHECK(game.Shows("2300"));
    CHECK(game.Me().Stats.ViewRewardAds == 1);

    game.Press("ArmyButton");
    game.Press("Take");
    game.Press("Close");
    game.Seconds(11);
    CHECK(game.Me().Payments == 1);
    CHECK(!The<Scene>().Find("GoldButton(Clone)"));

    game.Press("KeysButton");
    game.Press("1000");
    game.Press("Map");
    game.Seconds(1);
    CHECK_MESSAGE(bool(BeginSale()), "what stands on a page that was left holds up no other purchase");
    game.Press("Base");
    game.Press("OK");
    // The keys cost 1000 of the 2300.
    CHECK(game.Me().MoneyPoint == 1300);
}
