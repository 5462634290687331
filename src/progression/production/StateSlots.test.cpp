/*
 * Checks the rules of workshop slots without a scene: prices and unlocks by level, spending cards,
 * the booster's clock, and storing a record. The slots are driven directly, with a plain GachaUser
 * for the cards and a HeroTeam for the hero whose reference is restored after reading.
 */
#include "progression/production/StateSlots.h"

#include "player/cards/GachaUser.h"

TEST_CASE("a tool's level decides its price, its worker places and its capacity") {
    // The levels lie on and beside the steps: 19 still has 4 worker places, 20 has 5. Level -3
    // shows what holds below the tables.
    const struct {
        int level, cards, workers, capacity;
    } cases[] = {{1, 4, 2, 2},   {2, 5, 3, 3},    {3, 7, 3, 4},     {4, 8, 3, 4},   {5, 15, 3, 5},
                 {6, 15, 4, 5},  {10, 15, 4, 6},  {19, 15, 4, 6},   {20, 15, 5, 7}, {50, 15, 6, 8},
                 {99, 15, 6, 8}, {100, 15, 7, 9}, {200, 15, 7, 10}, {-3, 15, 2, 2}};
    for (const auto& [level, cards, workers, capacity] : cases) {
        GearSlot tool("gearCard");
        tool.Level = level;
        CAPTURE(tool.Level);
        CHECK(tool.CardsNeededForNextLevel() == cards);
        CHECK(tool.MaxWorkers() == workers);
        CHECK(tool.Capacity() == capacity);
    }
}

TEST_CASE("a slot rises for the cards of its present level, and never past its last") {
    GachaUser user;
    WorkerSlot worker;
    user.AddCard("worker", 16);
    while (worker.ApplyLevelUp(user)) {
    }
    // Levels 1 to 3 cost 3 + 4 + 5 = 12 of the 16 cards; the 4 left do not pay the 5 for the next.
    CHECK(worker.Level == 4);
    CHECK(user.GetCardCount("worker") == 16 - 3 - 4 - 5);

    user.AddCard("worker", 50);
    // With 54 cards at hand, only the last level can be the reason for the refusal.
    worker.Level = 100;
    CHECK_FALSE(worker.ApplyLevelUp(user));
    CHECK(worker.EfficiencyMultiplier() == doctest::Approx(6));
}

TEST_CASE("a booster triples the pace until its time is up") {
    BoosterSlot booster;
    booster.Apply("tileBooster30");
    // Leaves 0.5 seconds, so the booster still runs.
    booster.Tick(29.5f);
    CHECK(booster.WorkerSpeedMultiplier() == 3);
    booster.Tick(1);
    // The tick before ended it at -0.5; a further one must not move the timer.
    booster.Tick(1);
    CHECK(booster.WorkerSpeedMultiplier() == 1);
    CHECK(!booster.BoosterId);
    CHECK(booster.timer == -0.5f);
}

TEST_CASE("a record is stored under its own tool's key and comes back as it was") {
    HeroTeam team;
    team.AddOrUpgrade("heroJudge");
    StateSlotsCutblock camp(1);
    camp.Tool.Level = 7;
    camp.Hero.AssignHero(team.Get("heroJudge"));
    const std::string text = ToJson(camp);
    // The hero is stored as id and level only, not as his card.
    CHECK(text == R"({"Saw":{"Level":7,"MaxLevel":200},"Hero":{"HeroId":"heroJudge","HeroLevel":1},)"
                  R"("Booster":{"BoosterId":null,"timer":0.0},"Workers":[{"Level":1,"MaxLevel":100}]})");
    CHECK(ToJson(StateSlotsField()).starts_with(R"({"Scythe")"));
    CHECK(FromJson<StateSlotsMill>(ToJson(StateSlotsMill()))->Workers.size() == 6);

    StateSlotsCutblock back;
    REQUIRE(back.Read(text));
    CHECK(back.Tool.CardId() == "sawCard");
    CHECK(back.IsWorkerPlaceOpen(0));
    // Tool level 7 would open 4 places, but the record read has just one worker, which replaced
    // the default six.
    CHECK_FALSE(back.IsWorkerPlaceOpen(1));
    CHECK_FALSE(back.IsWorkerPlaceOpen(-1));
    // A team without the hero leaves the slot empty but keeps the stored id, so the next call can
    // still find him.
    back.Hero.RestoreReference({});
    CHECK(back.Hero.Empty());
    back.Hero.RestoreReference(team.List);
    CHECK(back.Hero.GetCutblockCapacityAdd() == 1);

    // The last text has a usable tool ahead of its bad Workers; a partly applied record would show
    // up as level 9 in the final comparison.
    for (const char* broken : {"", "null", R"({"Saw":{"Level":9},"Workers":3})"})
        CHECK_FALSE(back.Read(broken));
    CHECK(ToJson(back) == text);
}
