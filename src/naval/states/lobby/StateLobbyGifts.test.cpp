/*
 * Plays the lobby through its buttons in a running game and checks what stays with the player. Two
 * tests buy or earn gold and compare the balance with one noted beforehand. The third rewrites the
 * saved race, loads the lobby again and looks at who is in the field afterwards, so there the
 * order is change, save, reload, check.
 */
#include "app/config/RemoteConfig.h"
#include "naval/meta/race/RaceForChest.h"
#include "naval/states/frame/LobbyRender.h"
#include "testing/NavalGame.h"

#include <doctest/doctest.h>

using namespace Tessaron;

TEST_CASE("the island's video pays its gold once, and the gold is kept") {
    NavalGame game;
    game.Enter();
    // Noted before the first press, so both later checks measure from the starting balance. A
    // second payment would break the equality just as a missing one would.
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
    // The request goes out only with `Offer1_bool` on and no last battle. The answer arrives
    // through a callback, hence the few frames before the offer is required.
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

TEST_CASE("a race that ends before the player has moved makes way for the next without a word") {
    NavalGame game;
    game.Enter();
    // Looks the track up at each call, because `Reload` builds a new first page and a kept
    // reference would point at the old track.
    const auto race = [&]() -> RaceForChest& { return *game.Lobby().FirstPage()->RaceTrack(); };
    const struct {
        const char* ending;
        int minutes, rivalsPosition, playersPosition;
    } cases[] = {{"its time is over, and his last battle goes with it", 60, 0, 0},
                 {"a rival has won, and his last battle counts in the next", 5, Racer::finish, 1},
                 {"it is still on", 5, 0, 1}};
    for (const auto& [ending, minutes, rivalsPosition, playersPosition] : cases) {
        INFO(std::string(ending));
        auto& rival = *FindIf(race().currentsRacerData, [](const auto& racer) { return !racer.player; });
        rival.position = rivalsPosition;
        const auto former = rival.id;
        // The cases share one game, and the second leaves the player at 1, so he is put back to 0
        // each time.
        FindIf(race().currentsRacerData, &Racer::Data::player)->position = 0;
        race().data.SetStartRaceDate(The<Clock>().UtcNow() - TimeSpan::FromMinutes(minutes));
        race().SaveRaceData();
        The<Settings>().SetText(
            "LastFightForRaceTrack",
            ToSmallJson(ResultBattle{.idWinner = game.Me().ID, .verdict = Verdict::WIN, .duration = 60}));
        game.Reload();
        game.FinishLoading();
        // This waits out its full time when all is well, since a button to continue must not turn
        // up at all.
        CHECK_FALSE(game.Until([&] { return game.CanPress("Continue"); }, 20));
        const auto& field = race().currentsRacerData;
        CHECK(FindIf(field, &Racer::Data::player)->position == playersPosition);
        // The former rival may remain only in the third case, 5 minutes old with him at 0. In the
        // other two a new field must have replaced him.
        CHECK((FindBy(field, &Racer::Data::id, former) != nullptr) == (minutes == 5 && rivalsPosition == 0));
    }
}
