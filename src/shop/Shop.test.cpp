/*
 * Drives the shop through its real screen and checks tiles, texts, counters and the events that
 * are heard. One fixture enters as a new player and opens the shop before a case starts, so that
 * opening is already part of the counts. Failed purchases share one ending, which checks that
 * nothing was given or lost. The last case works on lists of products and needs no screen.
 */
#include "shop/Shop.h"

#include "engine/paint/TextFaults.h"
#include "shop/screen/ShopRender.h"
#include "testing/ShopGame.h"

#include <doctest/doctest.h>

namespace {

struct OpenShop : ShopGame {
    OpenShop() {
        Press("New player");
        Seconds(2.5);
        Press("Shop");
    }

    // Searches hidden nodes as well, since some cases ask about a place that must be hidden.
    static Ref<Node> Place(const std::string& name) { return Up("Shop")->FindBelow(name, Among::All); }
    static Ref<Button> BuyIn(const std::string& place) { return Place(place)->GetInChildren<Button>(); }
    // Raises the event on the button itself, so the purchase is asked for even while the overlay
    // is up.
    static void Buy(const std::string& place) { BuyIn(place)->onClick.Raise(); }
    Shop& TheShop() const { return *game->Shop; }
};

// Puts a space after each id, so "gold1 " is a list of one and an empty text is an empty list.
std::string Ids(const std::vector<Product>& products) {
    std::string ids;
    for (const auto& product : products)
        ids += product.ID + " ";
    return ids;
}

} // namespace

TEST_CASE_FIXTURE(OpenShop, "the shop shows no money, and only places that hold something") {
    const auto price = [](const char* place) {
        return BuyIn(place)->GetNode().GetInChildren<Label>()->Text();
    };
    CHECK(price("deal1") == "FREE");
    CHECK(price("deal2") == "Watch");
    CHECK(price("deal3") == "Take");
    CHECK(price("gold2") == "Take");
    CHECK(!Place("offer1")->ActiveSelf());
    CHECK(TextFaults().empty());

    // Both references are taken before the update. The gold tile is kept, while the deal's tile is
    // made anew: the old reference turns null and a new search finds a button.
    const auto gold = BuyIn("gold1"), deal = BuyIn("deal1");
    TheShop().render->UpdateProducts(TheShop().Products);
    CHECK((gold && !deal && BuyIn("deal1")));
    CHECK(Up("Shop")->GetAllInChildren<ItemRenderSettings>().size() == 9);

    // A place that the screen does not have costs one logged error and nothing more.
    TheShop().render->UpdateProducts({{.ID = "lost", .IDview = "gold1", .Place = "cellar"}});
    CHECK(TakeErrors("no place cellar") == 1);
}

TEST_CASE_FIXTURE(OpenShop,
                  "opening counts once, shows the time to midnight, and asks for new deals after an hour") {
    TheShop().onDealsTimeOff.Add(*this, [this] { heard += "stale;"; });
    Press("Shop");
    // The shop was open already when it was pressed, so the count stays at the fixture's 1.
    CHECK(game->User->OpenShop == 1);
    Press("Close");
    Press("Shop");
    CHECK(heard == "");

    Press("Close");
    // This is ten o'clock on the next day, more than an hour after the shop was made. The label
    // then takes 23 - 10 = 13 hours and 60 - 0 = 60 minutes.
    The<Clock>().SetUtc(The<Clock>().UtcNow().Date() + TimeSpan::FromHours(34));
    Press("Shop");
    CHECK(Text("Shop", "Page/List/Content/NextDeals/Label") == "New deals in 13 h 60 min");
    CHECK(heard == "stale;");
    CHECK(game->User->OpenShop == 3);
}

TEST_CASE_FIXTURE(OpenShop, "a purchase that comes to nothing ends the overlay and keeps the product") {
    std::string place = "deal2";
    SUBCASE("a free product is refused") {
        BreakServer(false);
        Buy(place = "deal1");
    }
    SUBCASE("the server fails") {
        BreakServer(true);
        Buy(place = "gold1");
    }
    SUBCASE("the video does not start") {
        // A new load throws away the video that was ready, so there is none to show at the next
        // press, and the tile must be locked.
        game->Advertisement->Load("", "REWARD", {}, {});
        Buy(place);
        CHECK(!BuyIn(place)->interactable);
    }
    SUBCASE("the video is left early") {
        Buy(place);
        Press("Close");
        Press("OK");
    }
    SUBCASE("the video brings no package") {
        BreakServer(false);
        Buy(place);
        // Long enough for the video to play to its end, after which the package does not come.
        Seconds(6);
    }
    CHECK(Up("Processing"));
    // A second press during the overlay must not buy: nothing is heard below and no payment is
    // counted.
    Buy("gold2");
    Seconds(1.8);
    CHECK(!Up("Processing"));
    CHECK(Place(place)->ActiveSelf());
    CHECK(heard == "");
    CHECK(Me().Payments == 0);
}

TEST_CASE_FIXTURE(OpenShop, "a payment locks the video's tile") {
    CHECK(BuyIn("deal2")->interactable);
    Buy("gold1");
    // Covers the overlay's end and the five seconds between two looks at the tiles.
    Seconds(6);
    CHECK(!BuyIn("deal2")->interactable);
}

TEST_CASE_FIXTURE(ShopGame, "an offer that is bought by its id reports twice, and anything else fails") {
    // Ten seconds let the windows run out, and the next purchase falls on another day. The
    // exchange empties `heard`, so each answer holds the events of one purchase.
    const auto buy = [&](const char* id) {
        game->Shop->BuyProduct(id, [&](const Product&) { heard += "done;"; }, [&] { heard += "fail;"; });
        Seconds(10);
        The<Clock>().SetUtc(The<Clock>().UtcNow() + TimeSpan::FromDays(1));
        return std::exchange(heard, "");
    };
    Press("Shop");
    CHECK(buy("unknown") == "fail;");
    // The purchase is recorded and heard before its kind is looked at, and then a gold pack is no
    // special offer.
    CHECK(buy("gold1") == "gold1 0.99 usd;fail;");
    // The first pair of "bought" and "done" follows the gold window, and the second pair follows
    // the box.
    CHECK(buy("offer1") == "offer1 1.99 usd;gold 6000;bought;done;bought;done;");
    BreakServer(false);
    CHECK(buy("offer1") == "fail;");
}

TEST_CASE("lists of products are joined and filtered by id") {
    HeadlessGame game;
    const std::vector<Product> two{{.ID = "gold1"}, {.ID = "gold2"}};
    CHECK(Ids(Shop::FilterProducts(two, R"({"Items":["gold1"]})")) == "gold1 ");
    CHECK(Ids(Shop::FilterProducts(two, R"({"Items":[]})")) == "");
    CHECK(Ids(Shop::FilterProducts(two, "{}")) == "gold1 gold2 ");

    // A shop without a game will do, because joining lists touches nothing but the list, and the
    // tasks pass over their work while there is no screen.
    Shop shop(nullptr);
    shop.LoadProducts(two);
    shop.AddProducts({{.ID = "gold3"}, {.ID = "gold1", .Amount = 7}});
    CHECK(Ids(shop.Products) == "gold1 gold2 gold3 ");
    // The second gold1 had an amount of 7, so 0 shows that the first one was kept.
    CHECK(shop.Products[0].Amount == 0);
}
