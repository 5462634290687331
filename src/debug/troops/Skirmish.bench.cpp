#include "debug/troops/Skirmish.h"

#include "engine/core/Random.h"
#include "testing/HeadlessGame.h"
#include "testing/TimedPictures.h"

#include <benchmark/benchmark.h>

namespace {

constexpr int squadsPerLane = 10;
constexpr double seconds = 15;

/// The first seconds of a fight, while nearly all are alive; putting them up counts too.
void SquadsFight(benchmark::State& state) {
    Skirmish::Field field{.lanes = {}, .rows = {1.2f, 2.7f, 4.2f, 5.7f, 7.2f}};
    while (std::ssize(field.lanes) * squadsPerLane < state.range(0))
        field.lanes.push_back(1.5f * static_cast<float>(field.lanes.size()));

    HeadlessGame game;
    game.Spawn("troops/bench/Field");
    for (auto _ : state) {
        {
            Skirmish fight(field, SourceTroopsData::Standard());
            for (size_t lane = 0; lane < field.lanes.size(); ++lane)
                for (int i = 0; i < squadsPerLane; ++i)
                    fight.Enlist(i % 2 ? Side::First : Side::Second, lane,
                                 The<Random>().Pick(TroopKind::All()).id);
            fight.Reinforce();
            game.Seconds(seconds);
        }
        game.Frames(2); // Else the next squads would stand among the last.
    }
    state.counters["timesRealTime"] = {seconds, benchmark::Counter::kIsIterationInvariantRate};
}
BENCHMARK(SquadsFight)->Arg(40)->Arg(160)->Unit(benchmark::kMillisecond)->MinTime(2);

/// Whole frames of the fullest field, from the moment the first ranks have met.
void SquadsDrawn(benchmark::State& state) {
    HeadlessGame game;
    TimedPictures::OpenWindow();
    The<Scene>().Load("troops_crowd");
    TimedPictures::Time(state, game, 4);
}
BENCHMARK(SquadsDrawn)->Apply(TimedPictures::ForTwoSeconds);

} // namespace
