/*
 * Tests the naval server through its public requests, in a game without a screen. Each case opens
 * a `Harbour`, which makes a server with two upgrades and loads a player with 600 gold. The cases
 * then send requests, let frames pass for the replies and check the loaded profile, which the
 * server changes in place. Time moves on only where a case sets the clock.
 */
#include "naval/server/NavalLocalServer.h"

#include "platform/time/Clock.h"
#include "testing/HeadlessGame.h"

#include <doctest/doctest.h>

using namespace Tessaron;

namespace {

struct Harbour : HeadlessGame {
    Owned<NavalLocalServer> server;
    std::shared_ptr<CommanderInfo> me;

    Harbour() { Open(); }

    // Called again after a restart, this makes a new server and loads the profile anew.
    void Open() {
        server = Make<NavalLocalServer>(
            std::vector<UpgradeInfoData>{{.id = "Building1", .timeSec = 60, .costBoost = 50},
                                         {.id = "cannon1", .timeSec = 120, .costBoost = 80}});
        me = Ask(server->LoadPlayerProfile2("me", "Me", "", 600, false));
    }

    template <class T> T Ask(Request<T> request) {
        T answer{};
        // The reply has to come within the two frames below; without one, the caller gets a
        // default value.
        request.OnOk(*this, [&](const T& value) { answer = value; }).Run();
        Frames(2);
        return answer;
    }

    template <class T> T Hear(const std::function<void(Reply<T>)>& call) {
        T answer{};
        call({*this, [&](const T& value) { answer = value; }});
        Frames(2);
        return answer;
    }

    IServerAPI::Fight StartFight() {
        return Hear<IServerAPI::Fight>([&](auto reply) { server->StartFight("me", "rival", 300, reply); });
    }

    std::string AddShip() {
        return Hear<std::string>([&](auto reply) { server->AddShip("me", reply); });
    }
};

int Count(const std::vector<PartShipData>& parts) {
    return std::accumulate(parts.begin(), parts.end(), 0,
                           [](int sum, const auto& stack) { return sum + stack.Count; });
}

} // namespace

TEST_CASE("a fight pays what the windows of its outcome show, and only once") {
    using enum ModeBattle;
    // The values serve as indexes into `inBox`: nothing, the loser's box, the winner's box.
    enum Box { none, wooden, metal };
    const struct {
        const char *name, *winner;
        bool capitulation, draw;
        ModeBattle mode;
        int flags, gold;
        Box box;
    } outcomes[] = {{"win", "me", false, false, Classic, 300, 300, metal},
                    {"win with turrets", "me", false, false, RotateTowerCannon, 300, 0, none},
                    {"draw", "me", false, true, Classic, 300, 0, none},
                    {"defeat", "rival", false, false, Classic, 0, 0, wooden},
                    {"capitulation", "rival", true, false, Classic, 0, 0, none}};
    for (const auto& outcome : outcomes) {
        INFO(std::string(outcome.name));
        Harbour game;
        const auto fight = game.StartFight();
        const int before = Count(game.me->PartsShip);
        // Counted before the fight is finished, because finishing clears the boxes that are not
        // paid.
        const std::array inBox{0, Count(fight->RewardPartsFail), Count(fight->RewardPartsWin)};
        // With an empty box, the check of the defeat would pass even if nothing were paid.
        REQUIRE(inBox[wooden] > 0);

        // The second round sends the same request again. The checks after the loop then hold only
        // if it added nothing.
        for (const std::string answer : {"OK", "No fight"})
            CHECK(game.Ask(game.server->FinishFight(0, outcome.winner, outcome.capitulation, outcome.draw,
                                                    outcome.mode, false)) == answer);
        CHECK(game.me->Experience == outcome.flags);
        CHECK(game.me->MoneyPoint == 600 + outcome.gold);
        CHECK(Count(game.me->PartsShip) == before + inBox[outcome.box]);
        if (outcome.box == metal)
            CHECK(game.me->FindPart("attack")->Count >= 6);
    }
}

TEST_CASE("ships arrive one by one, and the first of each class joins the attack") {
    Harbour game;
    // Without experience no further ship is due.
    CHECK(game.AddShip() == "");
    game.me->Experience = 3200;
    // The experience is enough for all four at once, yet each call brings one, and the fifth finds
    // none left.
    for (const std::string kind : {"kamikaze", "frig", "linkor", "pyro", ""})
        CHECK(game.AddShip() == kind);
    // "linkor" and "pyro" are missing here because their classes already had a ship in the list.
    const std::vector<std::string> attack{"shun", "kamikaze", "frig"};
    CHECK(game.me->AttackShips == attack);

    CHECK(game.StartFight()->Player2->AttackShips.size() == 3);
    // Mustering draws ships for the opponent and must leave the player's own list alone.
    CHECK(game.me->AttackShips == attack);

    // The old server goes before the restart, so the fleet checked below is the one that was
    // stored: the first ship and the four that arrived.
    game.server.reset();
    game.Restart();
    game.Open();
    CHECK(game.me->Fleet.units.Units.size() == 5);
    CHECK(game.me->PartsShip.size() == 6);
}

TEST_CASE("the opponent has what stands finished on the player's island, and a win pays for it") {
    Harbour game;
    game.server->BuyUpgradeForBaza("me", "cannon1", 1, {});
    The<Clock>().SetUtc(The<Clock>().UtcNow() + TimeSpan::FromSeconds(60));
    game.server->BoostUpgrade("me", 1, {});
    // Half of the 120 seconds are left, so the boost costs half of 80. The tolerance lets the
    // price be off by about one.
    CHECK(game.me->MoneyPoint == doctest::Approx(600 - 40).epsilon(0.003));

    game.server->BuyUpgradeForBaza("me", "Building1", 25, {});
    // The upgrade is still under way when the fight starts, so the opponent must not get this
    // building.
    CHECK(game.me->Baza.At(25)->upgrade->id == "building1");
    const auto fight = game.StartFight();
    CHECK(fight->Player2->Baza.Structures.size() == 4);
    // That is 25 more than a win pays in the first test, where nothing was built.
    CHECK(fight->RewardExp == 325);
    CHECK_THROWS_AS(game.server->BuyUpgradeForBaza("me", "wall1", 2, {}), std::out_of_range);
}

TEST_CASE("the shop has boxes, and they and the help bonus hold only parts of ships") {
    Harbour game;
    game.me->Experience = 2600;
    const auto products = game.Ask(game.server->LoadShopProducts("me", ""));
    CHECK(FindBy(products, &Product::Place, "deal2"));

    for (const char* package : {"boxparts20_lvl1", "helpbonus"}) {
        const int before = Count(game.me->PartsShip);
        const auto reward = game.Ask(game.server->RewardForAds("me", package, 800));
        CHECK(Count(reward->shipParts) > 0);
        // What the reward lists must be what the stock gained, so parts are neither lost nor added
        // twice.
        CHECK(Count(game.me->PartsShip) == before + Count(reward->shipParts));
    }
}

TEST_CASE("the piles of gold are given one a day, from the smallest to the largest") {
    Harbour game;
    for (const std::string next : {"gold1", "gold2", "gold3", "gold4", "gold5"}) {
        std::string taken;
        // Tries every pile each day, the largest first. On the second day "gold5", "gold4" and
        // "gold3" are refused, "gold2" is given, and "gold1" is refused again. Two piles on one
        // day would join into a text that matches no name.
        for (const char* pile : {"gold5", "gold4", "gold3", "gold2", "gold1"})
            if (game.Ask(game.server->SavePurchasing("me", pile, "")))
                taken += pile;
        CHECK(taken == next);
        The<Clock>().SetUtc(The<Clock>().UtcNow() + TimeSpan::FromDays(1));
    }
}
