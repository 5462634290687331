/*
 * Plays the local server from the player's side: troops unlocked, ranks sold, an attack ship
 * swapped and walls built while the clock is moved by hand. The tests change the profile `me`
 * directly, call the server, then check its answer and the profile together. For walls, a build
 * first takes up a place, and a boost or a status call later finishes it.
 */
#include "player/TroopKind.h"
#include "testing/LocalGame.h"

#include <doctest/doctest.h>

namespace {

struct Builder : LocalGame {
    // The empty reply drops the server's answer, so what a build did has to be read from the Baza
    // or from a later status.
    void Begin(const std::string& wall, int place) { server->BuyUpgradeForBaza(id, wall, place, {}); }
    std::string Boost(int place) {
        return Replied([&](auto reply) { server->BoostUpgrade(id, place, reply); });
    }
    std::string Status() {
        return Replied([&](auto reply) { server->StatusUpgrades(id, reply); });
    }
};

} // namespace

TEST_CASE_FIXTURE(LocalGame, "troops are unlocked by experience or by name, each once") {
    me->Experience = 4000;
    CHECK(Replied([&](auto reply) { server->AddShip(id, reply); }) == "troop2");
    CHECK(Replied([&](auto reply) { server->AddTroop(id, "Troop6", reply); }) == "troop6");
    CHECK(Replied([&](auto reply) { server->AddTroop(id, "troop3", reply); }) == "");
    // The fleet must match the thresholds in both directions: a kind that needs more than 4000 may
    // be there only if it is troop6, which was added by name.
    for (const auto& kind : TroopKind::All())
        CHECK(bool(me->Fleet.units.Find(kind.id)) == (kind.unlocksAt <= 4000 || kind.id == "troop6"));
}

TEST_CASE_FIXTURE(LocalGame, "a rank is sold for a full slot and enough gold") {
    const auto install = [&](auto troop, auto part, int extra) {
        return Answer(server->InstallPartShip(id, troop, part, extra));
    };
    auto& slot = *me->Fleet.units.Units[0].attackSide;
    CHECK_FALSE(install("troop1", "attack", 0));
    slot.countDetails = 2;
    // The sale below with 200 extra leaves 0 gold, so 201 is exactly one more than the player can
    // pay.
    CHECK_FALSE(install("troop1", "attack", 201));
    CHECK_FALSE(install("troop5", "attack", 0));
    CHECK_FALSE(install("troop1", "speed", 0));
    CHECK_FALSE(install("troop1", "sails", 0));
    CHECK(me->MoneyPoint == startGold);

    CHECK(install("TROOP1", "Attack", 200));
    CHECK(ToJson(slot) == R"({"currentRank":1,"countDetails":0})");
    CHECK(me->MoneyPoint == 0);

    CHECK(Answer(server->UsePartShip2(id, "troop1", "Attack")));
    CHECK_FALSE(Answer(server->UsePartShip2(id, "troop1", "sails")));
    CHECK(TakeErrors("No part with name sails") == 1);
}

TEST_CASE_FIXTURE(LocalGame, "the ship chosen to attack gives way to the next of its group") {
    me->Fleet.units.Units = {{"Pyro"}, {"shun"}, {"Boarding"}};
    me->AttackShips = {"shun", "PYRO"};
    // "Boarding" takes the position of "PYRO", because "shun" attacks already. Ids match whatever
    // their case, and the newcomer is given in lower case.
    CHECK(Answer(server->ChangeAttackShip(id, "Pyro")) == std::vector<std::string>{"shun", "boarding"});
}

TEST_CASE_FIXTURE(Builder, "a boost costs the share of the time that is left") {
    step = 0;
    CHECK(Boost(2) == "No Upgrade");
    The<Clock>().SetUtc(DateTime::FromParts(2026, 6, 1));
    Begin("Wall2", 2);
    Later(TimeSpan::FromSeconds(900));
    me->MoneyPoint = 499;
    CHECK(Boost(2) == "NoMoney");
    // The id stays empty while the first build on a place runs, so the refused boost has neither
    // finished it nor taken gold.
    CHECK(me->Baza.At(2)->id == "");
    me->MoneyPoint = 500;
    CHECK(Boost(2) == "Ok");
    CHECK(me->MoneyPoint == 0);
    CHECK(me->Baza.At(2)->id == "wall2");

    Begin("wall3", 2);
    Later(TimeSpan::FromDays(1));
    // After a day nothing of the build time is left, so the boost succeeds with 0 gold. It still
    // counts as a boost, which makes the total 2.
    CHECK(Boost(2) == "Ok");
    CHECK(Boost(2) == "No Upgrade");
    CHECK(me->Stats.BazaUpgradesUseBoost == 2);
}

TEST_CASE_FIXTURE(Builder, "builds finish one at a time, a second early, also after a restart") {
    step = 0;
    CHECK_THROWS_AS(Begin("tower", 1), std::out_of_range);
    CHECK_FALSE(me->Baza.At(1));
    Begin("wall1", 1);
    Begin("wall1", 2);
    Reopen();
    // 178.9 and 0.1 seconds make 179, one second short of the full build time. The restart in
    // between must not lose the start of either build.
    Later(TimeSpan::FromSeconds(178.9));
    CHECK(Status() == "No");
    Later(TimeSpan::FromSeconds(0.1));
    CHECK(Status() == "Ok");
    CHECK(me->Baza.At(2)->upgrade);
    // The second wall needs no more waiting, but one status call finishes one build, so it takes a
    // second call.
    CHECK(Status() == "Ok");
    CHECK(Status() == "No");
}

TEST_CASE_FIXTURE(Builder, "what began by a clock that was ahead takes no longer than it should") {
    step = 0;
    me->Experience = 900;
    Answer(server->LoadPlayerProfile2(id));
    Begin("wall1", 1);
    const auto back = [this] { Later(TimeSpan::FromHours(-30)); };
    double left = 179;
    // The test body runs once for each subcase, with a new fixture, so `left` starts from 179 both
    // times.
    SUBCASE("set back between two runs") {
        Reopen(back);
    }
    SUBCASE("set back during a run") {
        Later(TimeSpan::FromSeconds(100));
        // Frames before and after the jump let the running game notice it. The 100 seconds already
        // waited must still count, which leaves 79.
        Frames();
        back();
        Frames();
        left -= 100;
    }
    Later(TimeSpan::FromSeconds(left - 1));
    CHECK(Status() == "No");
    Later(TimeSpan::FromSeconds(1));
    CHECK(Status() == "Ok");

    CHECK(me->DalyDeals.FindDeal("offer1"));
    CHECK(!me->DalyDeals.FindDeal("freegold200"));
    // Six hours are enough for the deals to change although the clock went back by 30, so the old
    // offer does not last those hours longer.
    Later(TimeSpan::FromHours(6));
    Answer(server->LoadPlayerProfile2(id));
    CHECK(!me->DalyDeals.FindDeal("offer1"));
    CHECK(me->DalyDeals.FindDeal("freegold200"));
}
