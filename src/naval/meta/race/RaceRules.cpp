/*
 * Moves the rivals by chance, books the player's battles, ranks the racers and plans the next
 * race, all on lists and records that the caller owns. The average battle and the race length set
 * by PlanNextRace feed the rivals' pace in the following race, which ties the rivals to how the
 * player fares. Simulated time and dice come in as arguments, so a seeded Random repeats a
 * simulation.
 */
#include "naval/meta/race/RaceRules.h"

#include "engine/core/Find.h"
#include "engine/core/Random.h"

#include <numeric>

namespace Tessaron::RaceRules {
namespace {

constexpr int skillCount = 3;
constexpr size_t battlesRemembered = 5;
constexpr float shortestRaceMinutes = 7;
/// Only rivals who have no chance to move get this far; they catch up over several calls.
constexpr int mostPasses = 10'000;

// The factor slows a rival twice: it lengthens the wait before a battle and divides the chance of
// a step. With an average of 1 minute, skill 0 waits 3.5 to 10.5 minutes, skill 2 only 0.5 to 1.5.
float SkillFactor(int skill) {
    return skill == 0 ? 7.f : skill == 1 ? 2.f : 1.f;
}

/// Answers whether the rival had time for a battle.
bool Fight(Racer::Data& rival, const RaceRecord& record, DateTime now, Random& random) {
    const float average = record.avgBattleDurationMin, factor = SkillFactor(rival.skill);
    const DateTime last = rival.LastBattleDate();
    if ((now - last).TotalMinutes() <= random.Range(0.5f * average, 1.5f * average) * factor)
        return false;

    const float usual = record.cWins.at(rival.position),
                minutesOfStep = record.durationLastRace / Racer::finish;
    // With the default record a step is due every 13 / 5 = 2.6 minutes. At position 0 and factor 1
    // the chance is then 1.3 to 1.5 over 2.6, about 50 to 57 percent. Truncation turns anything
    // below 1 percent into no chance.
    const float chance = random.Range(usual - 0.1f, usual + 0.1f) * average / (minutesOfStep * factor) * 100;
    if (random.Range(0, 100) < Math::Truncate(chance) && std::isfinite(chance))
        ++rival.position;
    // The battle is dated one average after the last one, not now, so a long absence is made up
    // battle by battle.
    rival.SetLastBattleDate(last + TimeSpan::FromMinutes(average));
    return true;
}

// The list must not be empty, or this divides zero by zero; PlanNextRace checks that first.
float Mean(const std::vector<float>& numbers) {
    return std::accumulate(numbers.begin(), numbers.end(), 0.f) / static_cast<float>(numbers.size());
}

} // namespace

// An empty list fails, as it has no player. Positions are bounded because they index cWins, where
// a value out of range would throw.
bool IsSound(const Racers& racers) {
    return std::ranges::count_if(racers, &Racer::Data::player) == 1 && racers.size() <= mostRacers &&
           std::ranges::all_of(racers, [](const Racer::Data& racer) {
               return racer.position >= 0 && racer.position <= Racer::finish &&
                      Racer::FromTickDate(racer.lastRaceStringDate);
           });
}

void TakeUp(RaceRecord& record, Racers& racers, DateTime now) {
    // Saves without a stage: the start was emptied when the next race had been planned.
    if (record.startRaceStringDate == "" && record.stage == RaceStage::Sailing &&
        FindIf(racers, &Racer::Data::HasFinished))
        record.stage = RaceStage::Finished;
    // Only a sailing race gets a start; a finished one keeps its empty text, which marks it as
    // already planned for.
    if (record.stage == RaceStage::Sailing)
        record.SetStartRaceDate(record.startRaceStringDate ? std::min(record.StartRaceDate(), now) : now);
    // A battle dated in the future would give a rival negative elapsed time and hold him still
    // until the clock caught up.
    for (auto& racer : racers)
        if (racer.LastBattleDate() > now)
            racer.SetLastBattleDate(now);
}

Racers Pick(Racers candidates, int countRace, Random& random) {
    if (std::ssize(candidates) <= countRace)
        return candidates;

    Racers picked;
    int lane = 0;
    // The slice holds the countRace entries before the last. Of seven candidates a to f and the
    // player, with countRace 5, it is b to f; b to e get lanes 1 to 4, and f is dropped when the
    // lane count reaches 5. The player gets no lane here, and is added below if the slice missed
    // him.
    for (auto racer : Racers(candidates.end() - countRace - 1, candidates.end() - 1)) {
        if (!racer.player) {
            if (++lane >= countRace)
                continue;
            racer.numberWay = lane;
            racer.skill = random.Range(0, skillCount);
        }
        picked.push_back(racer);
    }
    if (const auto* player = FindIf(candidates, &Racer::Data::player);
        player && !FindIf(picked, &Racer::Data::player))
        picked.push_back(*player);
    return picked;
}

// Each pass gives a rival at most one battle, so that all advance side by side and no one uses up
// the whole absence before the others start.
void Simulate(Racers& racers, const RaceRecord& record, DateTime now, Random& random) {
    bool fought = true;
    for (int pass = 0; fought && pass < mostPasses; ++pass) {
        fought = false;
        for (auto& racer : racers) {
            if (!racer.HasFinished() && !racer.player && Fight(racer, record, now, random))
                fought = true;
            if (racer.HasFinished())
                return;
        }
    }
}

Racer::Data BookBattle(Racers& racers, RaceRecord& record, bool won, float seconds) {
    const auto* entry = FindIf(racers, &Racer::Data::player);
    if (!entry)
        return {};
    // A copy is needed, since erasing the old entry invalidates the pointer into the list.
    auto player = *entry;
    if (won && !player.HasFinished())
        ++player.position;
    // The player's date grows by the length of his battles, not by the clock, so time spent
    // between battles does not count against him.
    player.SetLastBattleDate(player.LastBattleDate() + TimeSpan::FromSeconds(seconds));
    std::erase_if(racers, [](const Racer::Data& racer) { return racer.player; });
    racers.push_back(player);

    auto& lengths = won ? record.durationLast5WinBattlePlayer : record.durationLast5DefeatBattlePlayer;
    lengths.push_back(seconds / 60);
    if (lengths.size() > battlesRemembered)
        lengths.erase(lengths.begin());
    return player;
}

// Time counts only for finishers. Others with equal steps share the key 0 and keep their list
// order, because the sort is stable.
Racers FinishingOrder(Racers racers) {
    std::ranges::stable_sort(racers, {}, [](const Racer::Data& racer) {
        return std::pair(-racer.position, racer.HasFinished() ? racer.LastBattleDate().ticks : 0);
    });
    return racers;
}

void PlanNextRace(RaceRecord& record, const Racer::Data& winner) {
    const auto &won = record.durationLast5WinBattlePlayer, &lost = record.durationLast5DefeatBattlePlayer;
    const size_t battles = won.size() + lost.size();
    if (!won.empty() && !lost.empty() && battles >= battlesRemembered) {
        // Wins of 2, 2, 2, 2 and a defeat of 4 minutes average (2 + 4) / 2 = 3. Fewer than five
        // wins double the length: 3 * 5 * 2 + 5 = 35 minutes.
        const float stretch = won.size() < battlesRemembered ? 2 : 1;
        record.avgBattleDurationMin = (Mean(won) + Mean(lost)) / 2;
        record.durationLastRace = record.avgBattleDurationMin * static_cast<float>(battles) * stretch + 5;
    } else {
        const auto minutes =
            static_cast<float>((winner.LastBattleDate() - record.StartRaceDate()).TotalMinutes());
        // Ten minutes become 8 after the player's win and 12 after a rival's. The start is read
        // here, before its text is emptied below.
        record.durationLastRace = (winner.player ? 0.8f : 1.2f) * minutes;
    }
    record.durationLastRace = std::max(record.durationLastRace, shortestRaceMinutes);
    record.startRaceStringDate = "";
}

} // namespace Tessaron::RaceRules
