/*
 * Plays through the offers in a test game: it presses buttons by their name or text, lets game
 * time pass, and compares nodes, texts, money and the log of events in `heard`. Most cases start
 * from a fresh `ShopGame` with 3000 gold, and their sums build on that. Waits are part of the
 * checks, since windows close, rewards are counted and marks refresh over time. A clock that is
 * set forward stands for the next day.
 */
#include "app/store/Store.h"
#include "engine/Census.h"
#include "engine/paint/TextFaults.h"
#include "platform/storage/Settings.h"
#include "settlement/base/CameraBaseSwipe.h"
#include "shop/forms/OfferMark.h"
#include "shop/forms/TimeRender.h"
#include "shop/offers/ManagerRenderOffers.h"
#include "testing/ShopGame.h"

#include <doctest/doctest.h>

namespace {

constexpr auto goldOffer = "StandartOfferGold(Coins)";
// `Press` takes these to open each offer. Two cases walk through the whole list, so an offer added
// here is covered by both.
constexpr std::array allOffers{"Gold offer", "Remove ads", "Limited offer", "Equipment", "Army", "Keys"};

// Counted from the game's own clock, so it moves along with `Seconds`. A negative number gives a
// moment in the past.
DateTime In(double seconds) {
    return The<Clock>().UtcNow() + TimeSpan::FromSeconds(seconds);
}

/// "Buy", or the reason that stands in its place, for each pack.
std::string States(const std::string& screen, const std::vector<std::string>& packs) {
    // A space follows each word, which is why the expected texts end in one: a free first pack and
    // two that wait give "Buy AfterSmaller AfterSmaller ".
    std::string states;
    for (const auto& pack : packs) {
        const auto place = ShopGame::Up(screen)->Find(pack);
        if (place->Find("Buy")->ActiveSelf())
            states += "Buy ";
        // The reasons are children of the mark, named like the values of `Availability`. They
        // count only while the mark itself is on.
        if (place->Find("Mark")->ActiveSelf())
            for (const Node& reason : place->Find("Mark")->Children())
                states += reason.ActiveSelf() ? reason.name + " " : "";
    }
    return states;
}

/// Every pack in sight, in that state.
void ShowAll(Availability state) {
    // The buy button is found as the mark's sibling, so a template has to keep the two under one
    // parent.
    for (const auto& mark : The<Scene>().GetAll<OfferMark>(Among::All))
        mark->Show(state, *mark->GetNode().Parent()->Find("Buy")->Get<Button>());
}

} // namespace

TEST_CASE_FIXTURE(ShopGame, "every offer reads well in every language, and leaves nothing behind") {
    std::vector<Census> rounds;
    for (const auto& language : The<Localization>().Languages()) {
        The<Localization>().SetLanguage(language);
        for (const char* offer : allOffers) {
            Press(offer);
            Seconds(0.5);
            using enum Availability;
            // Each reason has its own text, so every one is put on show in every language, whether
            // or not the game would reach it now.
            for (const auto state : {Now, Tomorrow, Later, AfterSmaller, Taken}) {
                ShowAll(state);
                for (const auto& fault : TextFaults())
                    FAIL_CHECK(language << ": " << fault);
            }
            Press("Close");
            // A closed window keeps its nodes for about a second; a census taken sooner would
            // still count them.
            Seconds(1.2);
        }
        rounds.push_back(Census::Take());
    }
    // The first count is taken after a full round, so what is loaded once and kept does not
    // matter. Only what grows from language to language makes the two differ.
    CHECK(rounds.front() == rounds.back());
}

TEST_CASE_FIXTURE(ShopGame,
                  "a single offer is taken once, is saved at once, and is counted when its window closes") {
    const auto deal = *Me().DalyDeals.FindDeal("offer1");
    Press("Limited offer");
    const auto buy = Up("LimitedOffer")->Find("Buy")->Get<Button>();
    // Raising the event reaches the handlers directly, so the repeats test the purchase itself and
    // not just the look of the button.
    for (int press = 0; press < 3; ++press, Frames(2))
        buy->onClick.Raise();
    // 3000 and one pack of 6000; a second purchase would give 15000. The money is saved while the
    // reward is still on screen.
    CHECK(Saved()->MoneyPoint == 9000);

    Seconds(6);
    // The bar lags behind the saved amount on purpose of this check: it still has the old 3000 and
    // reaches 9000 within the next four seconds, without a press.
    CHECK(Text("ResourceInfo", "Gold/Label") == "3000");
    ManagerRenderOffers::CreateScreenOffer(deal, game, {});
    // The deal was copied before the purchase, and even so it opens no window once it has been
    // taken.
    CHECK(!Up("LimitedOffer"));
    Seconds(4);
    CHECK(Text("ResourceInfo", "Gold/Label") == "9000");
    CHECK(heard == "offer1 1.99 usd;gold 6000;bought;");
}

TEST_CASE_FIXTURE(ShopGame, "the free gold is there once a day, however quickly it is pressed") {
    Press("Gold offer");
    const auto buy = Up(goldOffer)->Find("Packs/Free/Buy")->Get<Button>();
    // Both presses fall into the same frame, before the window can change its button.
    buy->onClick.Raise();
    buy->onClick.Raise();
    ConfirmGold();
    // 3000 and one gift of 200; a gift for each press would make 3400.
    CHECK(Me().MoneyPoint == 3200);
    // The first pass looks at the window in which the gift was taken, the second at one opened
    // anew.
    for (int opening = 0; opening < 2; ++opening) {
        CHECK(!CanPress("FREE"));
        CHECK(Up(goldOffer)->Find("Packs/Free/Mark/Later")->ActiveSelf());
        Press("Close");
        Seconds(1.2);
        Press("GoldOfferButton");
    }
}

TEST_CASE_FIXTURE(ShopGame, "what cannot be taken says why, also when the day ends under the open window") {
    const auto nextDay = [this] {
        The<Clock>().SetUtc(The<Clock>().UtcNow() + TimeSpan::FromDays(1));
        // The extra time lets the open window refresh its marks after the clock has jumped.
        Seconds(1.1);
    };
    const auto army = [] { return States("OffersArmyUI", {"Small/Head", "Great/Head", "Epic/Head"}); };
    const auto gold = [] { return States(goldOffer, {"Packs/Free", "Packs/Large", "Packs/Huge"}); };
    Press("ArmyButton");
    // Before any purchase just the smallest pack is open, and the others wait for the one below
    // them.
    CHECK(army() == "Buy AfterSmaller AfterSmaller ");
    CHECK(Text("OffersArmyUI", "Notice").ends_with("every battle pays double."));
    ClickOn("OffersArmyUI", "Small/Head/Buy");
    // Taking the small pack moves the great one from `AfterSmaller` to `Tomorrow`; the epic one
    // still waits for the great one.
    CHECK(army() == "Taken Tomorrow AfterSmaller ");
    CHECK(Text("OffersArmyUI", "Notice").ends_with("is free."));
    Press("Close");
    Press("Limited offer");
    // The army pack bought today also holds back the limited offer, and below it the large gold
    // pack, but not the free gold.
    CHECK(!Up("LimitedOffer"));
    Press("Gold offer");
    CHECK(gold() == "Buy Tomorrow AfterSmaller ");
    // The gift is withdrawn under the open window, whose mark and line have to follow within a
    // second.
    Me().DalyDeals.RemoveDeals("freegold200");
    Seconds(1);
    CHECK(gold() == "Later Tomorrow AfterSmaller ");
    CHECK(Text(goldOffer, "Line") == "The treasurer has no more gifts for now.");

    nextDay();
    // The large pack opens with the new day. The free one stays at `Later`, since its deal was
    // removed above and nothing has put it back.
    CHECK(gold() == "Later Buy AfterSmaller ");
    CHECK(Text(goldOffer, "Line") == "The treasurer has a daily gift for you.");
    ClickOn(goldOffer, "Packs/Large/Buy");
    CHECK(gold() == "Later Taken Tomorrow ");
    ConfirmGold();
    Press("Close");
    Seconds(1.2);
    Press("ArmyButton");
    nextDay();
    // The day changes while the market is up: the small pack stays taken, and the great one can
    // now be bought.
    CHECK(army() == "Taken Buy AfterSmaller ");
}

TEST_CASE("an offer that the server refuses shows no reward and reports no purchase") {
    for (const std::string offer : allOffers) {
        CAPTURE(offer);
        // A new game for each offer keeps one refusal from affecting the next.
        ShopGame game;
        game.BreakServer(false);
        game.Press(offer);
        game.Press("Buy");
        game.Seconds(0.5);
        CHECK((!game.Up("RewardGoldAds") && !game.Up("RewardBox") && !game.Up("RewardGateKeys")));
        // Neither a payment, nor gold, nor `onBought` may have been announced.
        CHECK(game.heard == "");
    }
}

TEST_CASE_FIXTURE(ShopGame,
                  "keys are sold down to the last coin, and a price that is too high cannot be pressed") {
    Press("KeysButton");
    Seconds(1);
    CHECK(CanPress("3000"));
    Press("1000");
    Press("OK");
    Seconds(1);
    // 2000 are left after the first purchase, so the pack for 3000 is out of reach while the one
    // for 2000 costs exactly what is there.
    CHECK_FALSE(CanPress("3000"));
    Press("2000");
    Press("OK");
    CHECK(Me().MoneyPoint == 0);

    Press("Close");
    Press("KeysButton");
    Seconds(1.5);
    // An empty purse does not keep the window from opening; it only makes the prices unpressable.
    CHECK(Up("OfferGateKeysUI"));
    CHECK_FALSE(CanPress("1000"));
}

TEST_CASE_FIXTURE(ShopGame, "keys that are bought on the way out of the village open no window there") {
    Press("KeysButton");
    Up("OfferGateKeysUI")->Find("Packs/Few/Buy")->Get<Button>()->onClick.Raise();
    // No frame passes between the press and the canvas going off, so the purchase has to finish
    // without the page it began on.
    The<Scene>().Find("CanvasBaza")->SetActive(false);
    Seconds(0.5);
    // The keys are still paid for: 3000 less 1000.
    CHECK(Me().MoneyPoint == 2000);
}

TEST_CASE_FIXTURE(ShopGame, "the army market holds the camera, explains its cards, and is wired only once") {
    Press("ArmyButton");
    const auto panel = Up("OffersArmyUI");
    Press("gateKey");
    CHECK(Up("CardInfoPopupUI"));
    CHECK(!CameraBaseSwipe::MovementEnabled());
    Up("CardInfoPopupUI")->Destroy();
    Press("Close");
    CHECK(CameraBaseSwipe::MovementEnabled());

    Press("ArmyButton");
    // The cross only hid the panel, so the second opening shows the same one.
    CHECK(Up("OffersArmyUI") == panel);
    Press("Take");
    Frames(3);
    // Wiring the buttons again at the second opening would make this two.
    CHECK(Me().Payments == 1);
}

TEST_CASE_FIXTURE(ShopGame, "the limited offer counts down, notes its hour, and keeps taps from the world") {
    Build(R"({ "GameInfoRegistredObject": { "tag": "Block3DHexMap" } })");
    const auto blocker = Spawn("cards/Block3D")->Find("Box");
    Frames();
    // 3723.5 seconds are 1 h, 2 min and 3 s, with the fraction dropped. 26 hours show as 02:00:00,
    // because whole days are left out, and a time already past stays at zero.
    for (const auto& [seconds, atFirst, later] : {std::tuple(3723.5, "01:02:03", "01:02:02"),
                                                  {26 * 3600 + 0.5, "02:00:00", "01:59:59"},
                                                  {-5, "00:00:00", "00:00:00"}}) {
        ManagerRenderOffers::CreateScreenOffer({"offer2", In(seconds)}, game, {});
        CHECK(Text("LimitedOffer", "Stage/Time/Label") == atFirst);
        CHECK(blocker->ActiveSelf());
        Seconds(1.2);
        CHECK(Text("LimitedOffer", "Stage/Time/Label") == later);
        Press("Close");
        // There is no wait here: this window is destroyed at once when dismissed, and the blocker
        // must go with it.
        CHECK((!Up("LimitedOffer") && !blocker->ActiveSelf()));
    }
    // The hour of the showing is kept as text.
    CHECK(The<Settings>().GetText("LimitedOfferShownToday") == "12");

    ManagerRenderOffers::CreateScreenOffer({"offer9", In(60)}, game, {});
    CHECK(TakeErrors("offer9 is missing") == 1);
    // A product that is not found must not leave the blocker on, or the world would stop taking
    // taps with no window in sight.
    CHECK((!Up("LimitedOffer") && !blocker->ActiveSelf()));
}

TEST_CASE_FIXTURE(ShopGame,
                  "the offer's button is there just while the offer runs, also over a change of page") {
    const auto button = bench->offerButton;
    // Turns the button's node off and on again, as a change of page does, then allows a second for
    // it to catch up.
    const auto returnsAfter = [&](double seconds) {
        button->GetNode().SetActive(false);
        Seconds(seconds);
        button->GetNode().SetActive(true);
        Seconds(1);
        return CanPress("Offer");
    };
    button->finish = In(5);
    // Two of the five seconds have passed here; the next call adds six more, which is past the
    // end.
    CHECK(returnsAfter(1));
    CHECK(!returnsAfter(5));
    // A new end brings the button back without the node being switched: it is there after one
    // second and gone after three.
    button->finish = In(2);
    Seconds(1);
    CHECK(CanPress("Offer"));
    Seconds(2);
    CHECK(!CanPress("Offer"));
}

TEST_CASE_FIXTURE(ShopGame, "the gold button has one handler for each owner") {
    // This drops the game's own handler too, so the press below does not open the gold offer.
    OffersGoldStandartLauncher::ShowButton(false);
    for (int twice = 0; twice < 2; ++twice)
        OffersGoldStandartLauncher::ShowButton(true, *this, [this] { heard += "pressed;"; });
    Press("GoldOfferButton");
    // The second handler replaced the first of the same owner; had it been added, "pressed;" would
    // stand here twice.
    CHECK((heard == "pressed;" && !Up(goldOffer)));
}

TEST_CASE("the time left is written in its largest whole unit") {
    HeadlessGame game;
    const auto node =
        game.Build(R"({ "Label": { "literal": "unwritten" }, "TimeRender": { "textComp": "." } })");
    const auto time = node->Get<TimeRender>();
    time->Setup(In(-100), 10);
    // A start that lies 100 seconds back writes nothing, so the template's text stays.
    CHECK(node->Get<Label>()->Text() == "unwritten");
    // Smaller units are cut off, not rounded: 29 hours give 1 day and 5.5 hours give 5. Half an
    // hour below zero loses its sign, and 0.01 hours, 36 seconds, give 0 minutes.
    for (const auto& [hours, text] :
         {std::pair(29.0, "1 d"), {5.5, "5 h"}, {-0.5, "30 min"}, {0.01, "0 min"}}) {
        time->Setup(TimeSpan::FromHours(hours));
        CHECK(node->Get<Label>()->Text() == text);
    }
}

TEST_CASE_FIXTURE(ShopGame, "a missing template is logged once, and what was taken is kept and announced") {
    game->Store.As<StoreBase>()->screens = {{"LimitedOffer", nullptr}, {"RewardGoldAds", nullptr}};
    Press("Limited offer");
    CHECK(TakeErrors("the screen LimitedOffer") == 1);

    Press("Remove ads");
    Press("Take");
    Seconds(4);
    CHECK(TakeErrors("the screen RewardGoldAds") == 1);
    // The same three events come in the same order as with a reward window, and the bar goes from
    // 3000 to 5000.
    CHECK(heard == "removeads 1.99 usd;gold 2000;bought;");
    CHECK(Text("ResourceInfo", "Gold/Label") == "5000");
    CHECK(CanPress("ArmyButton"));
}
