#include "app/config/RemoteConfig.h"
#include "naval/meta/race/RaceForChest.h"
#include "naval/states/frame/LobbyRender.h"
#include "testing/NavalGame.h"

#include <doctest/doctest.h>

using namespace Tessaron;

TEST_CASE("the island's video pays its gold once, and the gold is kept") {
    NavalGame game;
    game.Enter();
    const int expected = game.Me().MoneyPoint + RemoteConfig::Int("RewardAdsGoldAmount_int");
    game.Press("Island");
    REQUIRE(game.Until([&] { return game.CanPress("GoldButton(Clone)"); }, 25));
    game.Press("GoldButton(Clone)");
    game.Seconds(7);
    game.Confirm([&] { return game.CanPress("Sea") && game.Shows(std::to_string(expected)); });
    CHECK(The<Settings>().GetInt("countUnlocksItemFromLastFight") == 1);
    game.Reopen();
    CHECK(game.Me().MoneyPoint == expected);
}

TEST_CASE("the limited offer is found among the deals, and pays its gold") {
    NavalGame game;
    game.Enter(5, 1500);
    game.Lobby().LoadOffer();
    game.Frames(3);
    REQUIRE(game.Lobby().limitedOffer);

    const int before = game.Me().MoneyPoint;
    game.Lobby().CreateScreenOffer(*game.Lobby().limitedOffer);
    CHECK(The<Settings>().Has("LimitedOfferShownToday"));
    game.Press("Buy");
    game.Seconds(2);
    game.Confirm([&] { return game.CanPress("Fight"); });
    CHECK(game.Me().MoneyPoint == before + 6000);
}

TEST_CASE("a race whose time is over before the player has moved is dropped, and his last battle with it") {
    NavalGame game;
    game.Enter();
    for (const bool inTime : {false, true}) {
        const auto race = game.Lobby().FirstPage()->RaceTrack();
        race->data.SetStartRaceDate(The<Clock>().UtcNow() - TimeSpan::FromHours(inTime ? 0 : 1));
        race->SaveRaceData();
        The<Settings>().SetText(
            "LastFightForRaceTrack",
            ToSmallJson(ResultBattle{.idWinner = game.Me().ID, .verdict = Verdict::WIN, .duration = 60}));
        game.Reload();
        game.FinishLoading();
        if (!inTime)
            game.Press("Continue");
        const auto& field = game.Lobby().FirstPage()->RaceTrack()->currentsRacerData;
        CHECK(FindIf(field, &Racer::Data::player)->position == (inTime ? 1 : 0));
    }
}
