#include "engine/Census.h"
#include "screens/tabs/DownMenuUI.h"
#include "testing/LobbyGame.h"

#include <benchmark/benchmark.h>

namespace {

void OnTheLastMap(CommanderInfo& me) {
    LobbyGame::Seasoned(me);
    me.CurrentLevelHexmap = 6;
    me.TotalArmySize = 150;
}

/// From the entry until all pages stand, which is before the first of the lobby's waits.
void BuildLobby(benchmark::State& state) {
    LobbyGame game(OnTheLastMap);
    auto& states = game.GetGame()->StateControllerGame;
    for (auto _ : state) {
        state.PauseTiming();
        states.SetState<StateOrvikMain>();
        game.Frames();
        state.ResumeTiming();
        states.SetState<StateOrvikLobby>();
        if (!game.Until([&] { return game.Lobby().Tabs() && game.Lobby().Tabs()->OpenMap()->IsOn(); }))
            return state.SkipWithError("the pages were not built");
    }
}
BENCHMARK(BuildLobby)->Unit(benchmark::kMillisecond);

/// Every battle is given up, so that each round finds the same map and the same record.
void FiftyRounds(benchmark::State& state) {
    for (auto _ : state) {
        LobbyGame game(OnTheLastMap);
        Census second, last;
        for (int round = 1; round <= 50; ++round) {
            game.Press("Fight");
            game.Fight(Verdict::CAPITULATION);
            The<Clock>().SetUtc(The<Clock>().UtcNow() + TimeSpan::FromMinutes(1));
            game.Return();
            game.FinishLoading();
            game.Seconds(5);
            (round == 2 ? second : last) = Census::Take();
        }
        state.counters["more nodes"] = last.nodes - second.nodes;
        state.counters["more tasks"] = last.tasks - second.tasks;
        state.counters["more handlers"] = last.handlers - second.handlers;
    }
}
BENCHMARK(FiftyRounds)->Iterations(1)->Unit(benchmark::kMillisecond);

} // namespace
