/*
 * Plays the shop from the player's side: each test buys through the server, moves the clock and
 * looks at the profile, the page or the deals. Most of them turn on one rule, that a single thing
 * priced in money is granted per local day, so Later often stands between purchases to open the
 * next day. The clock, the tables and the profile are shared state, and the order of the calls is
 * part of what is tested.
 */
#include "testing/LocalGame.h"

#include <doctest/doctest.h>

namespace {

/// Sets the machine's time zone, and the game's calendar by it.
struct LivesIn {
    // The variable alone changes nothing for a running process: tzset has to read it before the
    // clock takes over the system's zone.
    explicit LivesIn(const char* zone) {
        setenv("TZ", zone, 1);
        tzset();
        The<Clock>().FollowSystem();
    }
    // The zone belongs to the whole process, and a copy's destructor would reset it while the
    // original is still in use.
    LivesIn(const LivesIn&) = delete;
    ~LivesIn() {
        unsetenv("TZ");
        tzset();
    }
};

struct Shopper : LocalGame {
    bool Buy(const std::string& product) { return Answer(server->SavePurchasing(id, product, "")); }

    // Each id is followed by a space, so expected texts end with one too. The active ids are
    // passed as a JSON list.
    std::string Page(const std::string& active = "") {
        std::string ids;
        for (const auto& product : Answer(server->LoadShopProducts(id, active)))
            ids += product.ID + " ";
        return ids;
    }

    /// The running deals after the profile has been loaded again.
    std::string Deals() {
        Answer(server->LoadPlayerProfile2(id));
        std::string ids;
        for (const auto& deal : Answer(server->LoadDeals(id))->deals)
            ids += deal.id + " ";
        return ids;
    }
};

} // namespace

TEST_CASE_FIXTURE(Shopper, "every box of parts holds what the shop shows") {
    int boxes = 0;
    for (const auto& product : FakeServerAPI::Products()) {
        if (!product.ID.starts_with("boxparts"))
            continue;
        ++boxes;
        const int before = CountOf(me->PartsShip);
        CHECK(Buy(product.ID));
        CHECK(CountOf(me->PartsShip) - before == product.Amount);
        CHECK(CountOf(Answer(server->LoadDalyDealsBox(id, product.ID)).value().shipParts) == product.Amount);
        // Without a new day the next box that is priced in money would be refused.
        Later(TimeSpan::FromDays(1));
    }
    CHECK(boxes == 12);
    // Free products do not count as payments, so 4 of the 12 boxes are free.
    CHECK(me->Payments == 8);
    // Plain gold leaves no stored content, so there is nothing to show for it.
    CHECK_FALSE(Answer(server->LoadDalyDealsBox(id, "gold1")));
}

TEST_CASE_FIXTURE(Shopper, "a purchase brings its gold, parts and cards, and is recorded") {
    // The numbers are changes, not totals: gold is negative where the product is paid for with it.
    struct Case {
        const char* product;
        int gold, parts, gateKeys;
    };
    // Exactly the price of "offer_gateKey1", which shows that the last coin may be spent.
    me->MoneyPoint = 2000;
    for (const auto& [product, gold, parts, gateKeys] : {Case{"offer_gateKey1", -2000, 0, 12},
                                                         {"gold2", 6000, 0, 0},
                                                         {"removeads", 2000, 0, 0},
                                                         {"equip_small", 0, 9, 0},
                                                         {"equip_big", 0, 90, 0},
                                                         {"offer_army_small", 0, 0, 6},
                                                         {"offer3", 30'000, 0, 0},
                                                         {"freegold200", 200, 0, 0}}) {
        INFO(std::string(product));
        // A full copy, since me points to the live profile that the purchase changes.
        const CommanderInfo before(*me);
        const int keysBefore = Cards().GetCardCount("gateKey");
        CHECK(Buy(product));
        CHECK(me->MoneyPoint - before.MoneyPoint == gold);
        CHECK(CountOf(me->PartsShip) - CountOf(before.PartsShip) == parts);
        CHECK(Cards().GetCardCount("gateKey") - keysBefore == gateKeys);
        CHECK(me->TransactionHistory.Items().back().Product.ID == product);
        Later(TimeSpan::FromDays(1));
    }
    // Eight purchases, of which "freegold200" is free.
    CHECK(me->Payments == 7);
    CHECK(me->DalyDeals.HasBeenPurchased("offer3"));
}

TEST_CASE_FIXTURE(Shopper, "a product gives what its row says, whatever its id, and a row must say it") {
    // Writes a table of one product whose id looks like gold and an offer at once, so that only
    // the "Gives" passed in can decide what it brings.
    const auto sell = [this](const std::string& gives) {
        Data("tables/products.json",
             R"([{ "ID": "offer_gold", "Amount": 50, "Currency": "usd", "Place": "gold1")" + gives + "}]");
    };
    sell(R"(, "Gives": "SpecialOffer")");
    Reopen();
    CHECK(Buy("offer_gold"));
    CHECK(me->MoneyPoint == startGold + 50);
    CHECK(me->DalyDeals.HasBeenPurchased("offer_gold"));

    sell("");
    server.reset();
    Restart();
    CHECK_THROWS_WITH(FakeServerAPI::Products(),
                      "data/tables/products.json: expected a \"Gives\" for \"offer_gold\"");
}

TEST_CASE_FIXTURE(Shopper,
                  "one thing that is priced in money is given a day, each only once, the smaller first") {
    // Tries the wishes in turn on one day, goes on to the next day and names those that were
    // granted.
    const auto taken = [this](const std::vector<const char*>& wishes) {
        std::string got;
        for (const char* wish : wishes)
            got += Buy(wish) ? std::string(wish) + " " : "";
        Later(TimeSpan::FromDays(1));
        return got;
    };
    // The 6000 of "gold2" would overflow from here. The sum has to stop at the largest int
    // instead.
    me->MoneyPoint = std::numeric_limits<int>::max() - 5;
    // The larger packs are refused because the smaller one has not been taken, and what follows
    // "gold2" because the day's purchase is used up.
    CHECK(taken({"gold5", "gold4", "gold3", "gold2", "gold2", "removeads", "offer_army_small"}) == "gold2 ");
    CHECK(me->MoneyPoint == std::numeric_limits<int>::max());
    // Gate keys cost gold and not money, so they are granted twice on one day. "gold2" is refused
    // as it has been taken before.
    CHECK(taken({"offer_gateKey0", "gold2", "gold5", "offer_army_great", "equip_big", "offer_gateKey0"}) ==
          "offer_gateKey0 offer_gateKey0 ");
    CHECK(taken({"offer_army_legend", "offer_army_small", "offer_army_great"}) == "offer_army_small ");
    // "offer_army_epic" has to wait for "offer_army_great", which becomes available as
    // "offer_army_small" was taken the day before.
    CHECK(taken({"offer_army_small", "offer_army_epic", "offer_army_great"}) == "offer_army_great ");
    CHECK(taken({"equip_big", "equip_small", "equip_big"}) == "equip_small ");
    CHECK(taken({"equip_big"}) == "equip_big ");
    // What only the shop's page sells need not be taken before.
    CHECK(taken({"gold5", "gold4"}) == "gold4 ");
}

TEST_CASE_FIXTURE(Shopper,
                  "neither the clock set back nor a new start brings the next gift before tomorrow") {
    The<Clock>().utcOffset = TimeSpan::FromHours(-8);
    // 30 hours after midnight in UTC is 6:00 on the next day, and 8 hours less makes 22:00. Local
    // midnight is thus 2 hours away, far from the one in UTC.
    The<Clock>().SetUtc(The<Clock>().UtcNow().Date() + TimeSpan::FromHours(30)); // 22:00 here
    CHECK(Buy("gold1"));
    Later(TimeSpan::FromDays(1));
    CHECK(Buy("gold2"));
    // The test runs from its start once for each subcase, so the three ways are tried separately
    // and must all lead to the same checks below.
    SUBCASE("set back in the game") {
        Later(TimeSpan::FromDays(-30));
        Frames(2);
    }
    SUBCASE("set back between two games") {
        Later(TimeSpan::FromDays(-30));
        Reopen();
    }
    SUBCASE("not set back") {
        Reopen();
    }
    CHECK_FALSE(Buy("gold3"));
    // 1.9 hours reach 23:54 and the next 0.2 pass midnight. After the clock was set back by 30
    // days the same wait must be enough, neither shorter nor a month longer.
    Later(TimeSpan::FromHours(1.9));
    CHECK_FALSE(Buy("gold3"));
    Later(TimeSpan::FromHours(0.2));
    CHECK(Buy("gold3"));
}

TEST_CASE_FIXTURE(Shopper, "what is unknown or costs more gold than the player has is refused") {
    const auto before = ToJson(*me);
    CHECK_FALSE(Buy("offer_gateKey0"));
    CHECK_FALSE(Buy("unicorn"));
    // Comparing the whole profile shows that a refusal leaves no trace, in the payments or the
    // history either.
    CHECK(ToJson(*me) == before);
}

TEST_CASE_FIXTURE(Shopper, "the page shows gold, offers and the player's latest level, one product a place") {
    CHECK(Page(R"(["gold2"])") == "gold2 ");
    me->Experience = 1500;
    std::set<std::string> pages;
    // The army offer varies from page to page. Forty pages go into a set, which must hold exactly
    // these three variants.
    for (int i = 0; i < 40; ++i)
        pages.insert(Page());
    const std::string start = "gold1 gold2 gold3 gold4 gold5 offer1 offer_army_";
    CHECK(pages == std::set{start + "small ", start + "great ", start + "epic "});
}

TEST_CASE_FIXTURE(Shopper, "a box that was taken is back on the page after local midnight") {
    The<Clock>().utcOffset = TimeSpan::FromHours(5.5);
    Buy("boxparts1_lvl1");
    // Local midnight lies between 6.9 and 7.1 hours after the purchase. A day counted in UTC would
    // end at another time.
    Later(TimeSpan::FromHours(6.9));
    CHECK_FALSE(Page().starts_with("boxparts1_lvl1"));
    Later(TimeSpan::FromHours(0.2));
    CHECK(Page().starts_with("boxparts1_lvl1"));
}

TEST_CASE_FIXTURE(Shopper, "a day is the player's also when its clocks are put forward or back") {
    const LivesIn berlin("CET-1CEST,M3.5.0,M10.5.0/3");
    const auto at = [](int month, int day, int hour, int minute) {
        The<Clock>().SetUtc(DateTime::FromParts(2026, month, day, hour, minute, 0, DateTime::Kind::Utc));
        The<Clock>().Advance(0);
    };
    // With the summer offset of the next day this purchase would move to 0:30 on the 29th, and
    // "gold2" would wrongly be refused. Each moment needs the offset of its own date.
    at(3, 28, 22, 30); // 23:30 here
    CHECK(Buy("gold1"));
    Buy("boxparts1_lvl1");
    at(3, 29, 18, 0); // 20:00
    CHECK(Page().starts_with("boxparts1_lvl1"));
    CHECK(Buy("gold2"));

    // The reverse case: with the winter offset this would be 23:30 on the 24th, and "gold4" would
    // wrongly be granted on the same local day.
    at(10, 24, 22, 30); // 0:30 on the 25th
    CHECK(Buy("gold3"));
    Buy("boxparts1_lvl1");
    at(10, 25, 19, 0); // 20:00
    CHECK_FALSE(Page().starts_with("boxparts1_lvl1"));
    CHECK_FALSE(Buy("gold4"));
}

TEST_CASE_FIXTURE(Shopper, "free gold comes with the first experience, and once a day") {
    CHECK(Deals() == "");
    me->Experience = 1;
    CHECK(Deals() == "boxparts1_lvl1 freegold200 ");
    Buy("freegold200");
    CHECK(Deals() == "boxparts1_lvl1 ");
    Later(TimeSpan::FromDays(31)); // The same day of the next month.
    // Comparing the day of the month alone would take this for the day of the last gift.
    CHECK(Deals() == "boxparts1_lvl1 freegold200 ");
}

TEST_CASE_FIXTURE(Shopper, "special offers open one after the other, on days on which they can be taken") {
    me->Experience = 9000;
    // Moves the clock, loads the deals and gives the first six characters of the offer, such as
    // "offer1", or nothing. The first and last match must be the same, so two offers are never
    // open together.
    const auto openAfter = [&](double hours) {
        Later(TimeSpan::FromHours(hours));
        const auto deals = Deals();
        CHECK(deals.find("offer") == deals.rfind("offer"));
        return deals.find("offer") == deals.npos ? "" : deals.substr(deals.find("offer"), 6);
    };
    CHECK(openAfter(0) == "offer1");
    // Free gold gives way while an offer is open, and is back once "offer2" has been bought.
    CHECK_FALSE(me->DalyDeals.FindDeal("freegold200"));
    // An offer stays open for 6 hours: 5.9 keep the first, and 0.2 more bring the second.
    CHECK(openAfter(5.9) == "offer1");
    CHECK(openAfter(0.2) == "offer2");
    Buy("offer2");
    CHECK(openAfter(0) == "");
    CHECK(me->DalyDeals.FindDeal("freegold200"));
    CHECK(openAfter(24) == "offer3");
    // This uses up the day's purchase in money, so "offer3" is hidden until it can be taken again.
    Buy("gold1");
    CHECK(openAfter(0) == "");
    CHECK(openAfter(24) == "offer3");
    Buy("gold2"); // And the game is left at once.
    CHECK(openAfter(24) == "offer3");
    // The window is counted from the new opening, not from the first time "offer3" was seen two
    // days before.
    CHECK(openAfter(5.9) == "offer3");
    CHECK(openAfter(1) == "offer4");
    // No offer follows the fourth. When its window ends it is gone for one load and opens again at
    // the next, until it is bought.
    CHECK(openAfter(7) == "");
    CHECK(openAfter(0) == "offer4");
    Buy("offer4");
    CHECK(openAfter(7) == "");
}

TEST_CASE_FIXTURE(Shopper, "a video pays what its tag says") {
    struct Case {
        const char* tag;
        int asked, gold;
        // Whether the package must hold parts; rows that leave it out mean false.
        bool parts;
    };
    // 1500 is still paid in full, while 2000 is over the limit and counts as 600, four times.
    // "setuppart" pays nothing but still gets a package.
    for (const auto& [tag, asked, gold, parts] : {Case{"gold", 1500, 1500},
                                                  {"battlegoldx2", 400, 400},
                                                  {"battlegoldx3", 400, 800},
                                                  {"battlegoldx5", 2000, 2400},
                                                  {"setuppart", 400, 0},
                                                  {"helpbonus", 0, 600, true},
                                                  {"boxparts20_lvl1", 400, 0, true}}) {
        INFO(std::string(tag));
        const CommanderInfo before(*me);
        const auto package = Answer(server->RewardForAds(id, tag, asked)).value();
        CHECK(package.gold == gold);
        CHECK(package.shipParts.empty() != parts);
        CHECK(me->MoneyPoint - before.MoneyPoint == gold);
        CHECK(CountOf(me->PartsShip) - CountOf(before.PartsShip) == CountOf(package.shipParts));
    }
    CHECK(me->Stats.ViewRewardAds == 7);
}
