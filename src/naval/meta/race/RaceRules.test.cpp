/*
 * Checks the race rules on small hand-made lists, with dates counted in minutes from a fixed noon.
 * Rules that involve chance are tested over seeded runs or by bounds that hold for any dice, the
 * others by exact results. Most lists are compared through a short text of ids, which shows order
 * and membership at once.
 */
#include "naval/meta/race/RaceRules.h"

#include "engine/core/Random.h"

#include <doctest/doctest.h>

using namespace Tessaron;

namespace {

const DateTime noon = DateTime::FromParts(2026, 5, 15, 12, 0, 0, DateTime::Kind::Utc);

// The id "me" makes the racer the player. The default skill 2 gives factor 1, the fastest pace.
Racer::Data At(std::string id, int position, double minute = 0, int skill = 2) {
    Racer::Data racer{.id = id, .name = id, .position = position, .player = id == "me", .skill = skill};
    racer.SetLastBattleDate(noon + TimeSpan::FromMinutes(minute));
    return racer;
}

std::string Ids(const Racers& racers, bool withLanes = false) {
    std::string ids;
    for (const auto& racer : racers)
        ids += racer.id + (withLanes ? std::to_string(racer.numberWay) : "") + " ";
    return ids;
}

} // namespace

TEST_CASE("the rivals are four of the five just above the player, and a short list races as it is") {
    Random random;
    Racers board;
    for (const char* id : {"a", "b", "c", "d", "e", "f", "me"})
        board.push_back(At(id, 0));
    CHECK(Ids(RaceRules::Pick(board, 5, random), true) == "b1 c2 d3 e4 me0 ");
    // Five candidates are left for five places, so Pick returns them untouched, with every lane
    // still 0.
    board.erase(board.begin(), board.begin() + 2);
    CHECK(Ids(RaceRules::Pick(board, 5, random), true) == "c0 d0 e0 f0 me0 ");
}

TEST_CASE("rivals catch up a battle a minute, the skilled ones far ahead, and the player never moves") {
    int skilledSteps = 0, clumsySteps = 0;
    // Fixed seeds make the sums below the same on each run.
    for (uint64_t seed = 1; seed <= 200; ++seed) {
        Random random(seed);
        Racers racers{At("skilled", 0), At("clumsy", 0, 0, 0), At("me", 0)};
        RaceRules::Simulate(racers, {}, noon + TimeSpan::FromMinutes(4.5), random);
        const double fought = (racers[0].LastBattleDate() - noon).TotalMinutes();
        // Waits last 0.5 to 1.5 minutes and each battle takes 1 off the 4.5. After two battles 2.5
        // are left, so a third is certain; after four only 0.5 are left, so a fifth cannot happen.
        REQUIRE((fought == 3 || fought == 4));
        REQUIRE(racers[2].position == 0);
        skilledSteps += racers[0].position;
        clumsySteps += racers[1].position;
    }
    CHECK(skilledSteps / 200.0 == doctest::Approx(1.65).epsilon(0.12));
    // At factor 7 the wait is at least 3.5 minutes, which leaves room for one battle per seed,
    // with a chance of a step of only 7 to 8 percent.
    CHECK(clumsySteps < 10);
}

TEST_CASE("a long absence ends with the first finisher, and a race that nobody can win still returns") {
    Random random;
    Racers racers{At("a", 0), At("b", 0), At("me", 0)};
    // A year holds far more one-minute battles than the 10,000 passes allow, so the run has to end
    // through a finisher.
    const auto nextYear = noon + TimeSpan::FromDays(365);
    RaceRules::Simulate(racers, {}, nextYear, random);
    CHECK(std::ranges::count_if(racers, &Racer::Data::HasFinished) == 1);

    racers = {At("a", 0), At("me", 0)};
    // So tiny an average truncates the chance to 0 while the wait is always over. Only the limit
    // on passes ends this call.
    RaceRules::Simulate(racers, {.avgBattleDurationMin = 1e-30f}, nextYear, random);
    CHECK(racers[0].position == 0);
}

TEST_CASE("a win is a step and puts the player last; five lengths of each kind are remembered") {
    RaceRecord record;
    Racers racers{At("me", 0), At("a", 0)};
    RaceRules::BookBattle(racers, record, false, 120);
    CHECK(Ids(racers) == "a me ");
    CHECK(racers[1].position == 0);
    // The fifth win reaches the finish. The sixth adds no step, yet its length is booked and
    // pushes out the 1.
    for (int minutes = 1; minutes <= 6; ++minutes)
        CHECK(RaceRules::BookBattle(racers, record, true, 60.f * minutes).position == std::min(minutes, 5));
    CHECK(record.durationLast5WinBattlePlayer == std::vector<float>{2, 3, 4, 5, 6});
    CHECK(record.durationLast5DefeatBattlePlayer == std::vector<float>{2});
    // The defeat of 2 minutes and the wins of 1 to 6 add up to 23.
    CHECK(racers[1].LastBattleDate() == noon + TimeSpan::FromMinutes(23));
}

TEST_CASE("finishers are ordered by their time, the others by their steps") {
    // Both finishers lead, minute 7 before minute 8. Racers a and c have two steps each and stay
    // in list order, although c's date is earlier.
    CHECK(Ids(RaceRules::FinishingOrder(
              {At("a", 2, 9), At("b", 5, 8), At("c", 2, 1), At("d", 4), At("me", 5, 7)})) == "me b d a c ");
}

TEST_CASE("a stored race is taken up as it was left, and what lies ahead of the clock counts as now") {
    const auto at = [](double minute) { return Racer::ToTickDate(noon + TimeSpan::FromMinutes(minute)); };
    // The rows cover a past start, one ahead of the clock, an emptied one and a missing one. The
    // last two both have a rival at the finish: with a date the race still sails, with an emptied
    // start it counts as finished.
    const struct {
        std::optional<std::string> start;
        int rivalsPosition;
        RaceStage stage;
        std::string startAfter;
    } cases[] = {{at(-5), 2, RaceStage::Sailing, at(-5)}, {at(90'000), 2, RaceStage::Sailing, at(0)},
                 {"", 2, RaceStage::Sailing, at(0)},      {{}, 2, RaceStage::Sailing, at(0)},
                 {at(-5), 5, RaceStage::Sailing, at(-5)}, {"", 5, RaceStage::Finished, ""}};
    for (const auto& row : cases) {
        CAPTURE(row.start);
        RaceRecord record{.startRaceStringDate = row.start};
        // The rival's date lies ahead in each row and is pulled back to noon; the player's lies in
        // the past and must not change.
        Racers racers{At("a", row.rivalsPosition, 90'000), At("me", 0, -3)};
        RaceRules::TakeUp(record, racers, noon);
        CHECK(record.stage == row.stage);
        CHECK(record.startRaceStringDate == row.startAfter);
        CHECK(racers[0].LastBattleDate() == noon);
        CHECK(racers[1].LastBattleDate() == noon - TimeSpan::FromMinutes(3));
    }
}

TEST_CASE("the next race is planned from the player's battles, or from the winner's time") {
    // The second row gives (1 + 3) / 2 * 6 + 5 = 17. The third has no defeats and the fourth too
    // few battles, so the winner's 10 minutes count: 8 for the player, 12 for a rival. In the
    // last, 5 * 1.2 = 6 is raised to the minimum of 7.
    const struct {
        std::vector<float> won, lost;
        Racer::Data winner;
        float average, length;
    } cases[] = {{{2, 2, 2, 2}, {4}, At("me", 5, 10), 3, 35},
                 {{1, 1, 1, 1, 1}, {3}, At("me", 5, 10), 2, 17},
                 {{1, 1, 1, 1, 1}, {}, At("me", 5, 10), 1, 8},
                 {{1}, {1}, At("a", 5, 10), 1, 12},
                 {{}, {}, At("a", 5, 5), 1, 7}};
    for (const auto& row : cases) {
        RaceRecord record{.durationLast5WinBattlePlayer = row.won,
                          .durationLast5DefeatBattlePlayer = row.lost};
        // With the start at noon, the winner's minute is also the time the race took.
        record.SetStartRaceDate(noon);
        RaceRules::PlanNextRace(record, row.winner);
        CHECK(record.avgBattleDurationMin == doctest::Approx(row.average));
        CHECK(record.durationLastRace == doctest::Approx(row.length));
        CHECK(record.startRaceStringDate == "");
    }
}
