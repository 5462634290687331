/*
 * Checks what the shop's offers pay, when they open by themselves, and that nothing is lost or
 * paid twice when the player quits in between. Customer prepares a profile, saves it and opens the
 * game again, because the lobby decides about offers as it loads. The tests then move the clock,
 * reopen the game or delete the account, and look for the offer's title, its buttons and the
 * player's gold.
 */
#include "foundation/ads/IMyAdvertisement.h"
#include "player/local/FakeServerAPI.h"
#include "player/parts/PartTypes.h"
#include "screens/rewards/RewardChest.h"
#include "shop/forms/TimeRender.h"
#include "shop/offers/BtnOffer.h"
#include "shop/offers/OfferSlots.h"
#include "testing/LobbyGame.h"

#include <doctest/doctest.h>

namespace {

/// A seasoned player with that much gold, as the lobby finds them at the next start.
struct Customer : LobbyGame {
    // The flags are stored as Experience. All changes go in before the save, as the reopened game
    // reads the saved profile.
    explicit Customer(int gold, int flags = 0) : LobbyGame(Seasoned) {
        Me().MoneyPoint = gold;
        Me().Experience = flags;
        Me().Fleet.units.Find("troop1")->attackSide->countDetails = 2;
        GetGame()->Server.As<FakeServerAPI>()->Save();
        Reopen();
        Seconds(1);
    }

    // Clicks an object of the scene by its name, where Press goes by a control. The second before
    // it gives the object time to appear.
    void Open(const std::string& offer) {
        Seconds(1);
        Click(The<Scene>().Find(offer));
    }
    int Rank() const { return Me().Fleet.units.Find("troop1")->attackSide->currentRank; }
    int Armour() const { return Me().FindPart(PartTypes::armorMilitia)->Count; }
};

} // namespace

TEST_CASE("the troop page's offers pay what they show, and the day's free gold only once") {
    Customer game(5000, 100);
    game.Press("Troops");
    game.Open("GoldOffer");
    game.Press("FREE");
    game.Seconds(1.5);
    // The bar still shows the old amount while the reward is open. The 200 are added to it after
    // OK.
    CHECK(game.Shows("5000"));
    game.Press("OK");
    game.Seconds(3);
    CHECK(game.Shows("5200"));
    game.Press("Close");
    game.Open("GoldOffer");
    game.Seconds(1);
    // The day's gold has been taken, so the offer opens again but its free part cannot be pressed.
    CHECK(!game.CanPress("FREE"));
    CHECK(game.Me().Payments == 0);
    game.Press("Close");

    // Counted beforehand, so that the test depends on the three pieces won and not on what the
    // player began with.
    const int armour = game.Armour();
    game.Open("BoxOffer");
    game.Press("Take");
    for (const char* button : {"Open", "Open", "Open", "Continue", "Close"}) {
        game.Seconds(0.6);
        game.Press(button);
    }
    CHECK(game.Armour() == armour + 3);
    CHECK(game.Shows(fmt::format("×{}", armour + 3)));
    CHECK(game.Me().Payments == 1);
}

// The case runs once for each part below: with the offer still open, and with its reward still on
// the screen.
TEST_CASE("neither an offer nor its reward outlasts the account") {
    Customer game(5000, 100);
    game.Press("Troops");
    game.Open("GoldOffer");
    // Taking gold lifts the top bar over the offer, and with it the way to the settings.
    game.Press("FREE");
    game.Seconds(0.3);
    SUBCASE("the offer") {
        game.Press("OK");
        game.Seconds(3);
        REQUIRE(The<Scene>().Get<MultiOfferSettings>());
    }
    SUBCASE("its reward") {
        // Makes sure that the reward is really there. Without that, finding none after the
        // deletion would prove nothing.
        REQUIRE(The<Scene>().Get<RewardRenderSettings>());
    }
    for (const char* control : {"Settings", "Delete", "Yes", "Accept"})
        game.Press(control);
    game.Seconds(1);
    game.FinishLoading();
    CHECK(game.Me().Stats.FightsWin == 0);
    CHECK_FALSE(The<Scene>().Get<MultiOfferSettings>());
    CHECK_FALSE(The<Scene>().Get<RewardRenderSettings>());
}

TEST_CASE("a poor player meets the limited offer, and keeps it when quitting in its gold window") {
    Customer game(300, 900);
    game.Press("Take");
    game.Seconds(0.5);
    // The gold is not yet shown as paid while its window is open, and the player quits at just
    // this moment.
    CHECK(game.Shows("300"));
    game.Reopen();
    game.Seconds(1);
    // The 300 from before and the 6000 of the offer, paid once although the window was not closed.
    CHECK(game.Me().MoneyPoint == 6300);
    CHECK(!game.CanPress("Take"));
}

TEST_CASE("the limited offer stays for its time with one who has met it, whatever he earns, and comes to no "
          "rich one") {
    // With 300 gold the offer opens by itself, and closing it leaves it met but not bought.
    Customer game(300, 900);
    game.Press("Close");
    const auto earnAndReturnAfter = [&](int hours) {
        game.Me().MoneyPoint = 5000;
        game.GetGame()->Server.As<FakeServerAPI>()->Save();
        game.Frames();
        The<Clock>().SetUtc(The<Clock>().UtcNow() + TimeSpan::FromHours(hours));
        game.Reopen();
        game.Seconds(2);
        // With 5000 gold it no longer opens by itself. Whether its button is still in the village
        // is checked after this.
        CHECK(!game.CanPress("Take"));
        game.EnterVillage();
    };
    earnAndReturnAfter(4);
    // Four hours have gone by and a little under two remain, so the next return, two hours later,
    // finds this offer ended.
    CHECK(The<Scene>().Get<BtnOffer>()->time->textComp->Text().starts_with("01:59:"));
    game.Press("Offer");
    CHECK(game.CanPress("Take"));
    game.Press("Close");

    game.Me().Experience = 2100; // brings the next offer
    earnAndReturnAfter(2);
    // Makes sure that a new offer is running. The missing button below then comes from the
    // player's gold and not from a lack of offers.
    REQUIRE(game.Me().DalyDeals.FindDeal("offer2"));
    CHECK(!game.CanPress("Offer"));
}

TEST_CASE("after another gift the limited offer's button says that it is back tomorrow, and it is") {
    Customer game(300, 900);
    game.Press("Close");
    game.EnterVillage();
    const auto tomorrow = Localized("Offer.Tomorrow");
    CHECK((game.CanPress("Offer") && !game.Shows(tomorrow)));
    game.Press("Map");
    // The other gift of the day is the end of the advertisements, taken from its button on the
    // map.
    game.Press("RemoveAds");
    game.Press("Take");
    game.Press("OK");
    game.Press("Base");
    // The first round looks at the running game and the second at one opened again, where the
    // promise has to come from the settings.
    for (int visit = 0; visit < 2; ++visit) {
        game.Seconds(2);
        CHECK((game.Shows(tomorrow) && !game.CanPress("Offer")));
        game.Reopen();
        game.Press("Base");
    }
    The<Clock>().SetUtc(The<Clock>().UtcNow() + TimeSpan::FromHours(25));
    game.Reopen();
    // This is more than the 1200 that would keep the offer closed, so it opens below because it
    // was promised.
    CHECK(game.Me().MoneyPoint == 2300);
    game.Press("Take");
    game.Press("OK");
    game.Press("Base");
    game.Seconds(2);
    // Once it is bought, neither the button nor the word about tomorrow may stay.
    CHECK((!game.Shows(tomorrow) && !game.CanPress("Offer")));
}

TEST_CASE("of the two offers that greet a player the second waits until the first is closed") {
    Customer game(300, 900);
    // Three wins make the end of the advertisements open by itself, and 300 gold does the same for
    // the limited offer, so both are due at one start.
    game.Me().Stats.HexMapWinBattle = 3;
    game.GetGame()->Server.As<FakeServerAPI>()->Save();
    The<Settings>().SetText("LimitedOfferShownToday", "");
    game.Reopen();
    game.Seconds(2);
    CHECK((game.Shows(Localized("Offer.NoAds.Title")) && !game.Shows(Localized("Offer.Limited.Title"))));
    game.Press("Close");
    game.Seconds(2);
    CHECK((!game.Shows(Localized("Offer.NoAds.Title")) && game.Shows(Localized("Offer.Limited.Title"))));
}

TEST_CASE("an offer hides no defeat on the map") {
    Customer game(300, 900);
    game.Press("Close");
    The<Settings>().SetText("LimitedOfferShownToday", "");
    game.DragArmy(0, 5);
    game.Round(Verdict::FAIL);
    const auto offer = Localized("Offer.Limited.Title");
    // This wait has to run out without the offer, so that the defeat can be seen. The longer one
    // after it has to find the offer.
    CHECK(!game.Until([&] { return game.Shows(offer); }, 2));
    CHECK(game.Until([&] { return game.Shows(offer); }, 5));
}

TEST_CASE("an offer waits until a land that was won has given way to the next, and leaves with its day") {
    Customer game(300, 900);
    game.Press("Close");
    The<Settings>().SetText("LimitedOfferShownToday", "");
    game.TakeTheTown();
    game.Map().onChangeMap.Raise();
    game.Frames(); // in which the map is saved
    game.Reopen();
    const auto offer = Localized("Offer.Limited.Title");
    // The change of the land has to be under way first, or the check that the offer is absent
    // would say nothing about it.
    REQUIRE(game.Until([&] { return game.Lobby().IsChangingLevel(); }, 10));
    CHECK(!game.Shows(offer));
    // Ends at whichever comes first, the end of the change or the offer. The next check then tells
    // that it was the change.
    REQUIRE(game.Until([&] { return !game.Lobby().IsChangingLevel() || game.Shows(offer); }, 30));
    CHECK(!game.Lobby().IsChangingLevel());
    CHECK(game.Until([&] { return game.Shows(offer); }, 1));
    game.Press("Close");

    The<Settings>().SetText("LimitedOfferShownToday", "");
    // A purchase on the same day takes the place of the offer, so the reopened lobby must not open
    // it.
    game.GetGame()->Server->SavePurchasing(game.Me().ID, "offer_army_small", "").Run();
    game.Reopen();
    CHECK(!game.Until([&] { return game.Shows(offer); }, 4));
}

TEST_CASE("a rank for a video is granted once, at whatever moment after the video the player quits") {
    // The game is ended at several moments soon after the video, so that the reward is caught both
    // early and late in its granting.
    for (const int framesAfterVideo : {3, 11, 12, 13, 30}) {
        CAPTURE(framesAfterVideo);
        Customer game(300);
        const auto& ads = game.GetGame()->Advertisement;
        REQUIRE(game.Until([&] { return ads->IsCanShow("REWARD"); }));
        game.Press("Troops");
        game.Press("Buy");
        // Without this the wait for the end of the video would be over before it had begun.
        REQUIRE(ads->IsOpen());
        REQUIRE(game.Until([&] { return !ads->IsOpen(); }));
        game.Frames(framesAfterVideo);
        game.Restart();
        game.Enter();
        // The rank has risen once, the gold is untouched and one view is counted, so the reward
        // was neither lost nor repeated by the restart.
        CHECK(game.Rank() == 1);
        CHECK(game.Me().MoneyPoint == 300);
        CHECK(game.Me().Stats.ViewRewardAds == 1);
    }
}
