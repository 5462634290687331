#include "engine/Census.h"
#include "foundation/registry/ObjectCollect.h"
#include "player/GameData.h"
#include "screens/registry/GameRegister.h"
#include "testing/NavalGame.h"

#include <benchmark/benchmark.h>

namespace {

/// All frames from tearing the naval lobby down to the end of its loading, at sixty a second.
void NavalLobbyPass(benchmark::State& state) {
    NavalGame game;
    game.Enter(9, 30'000);
    game.step = 1.0 / 60;
    for (auto _ : state) {
        game.Reload();
        game.FinishLoading();
    }
}
BENCHMARK(NavalLobbyPass)->Iterations(10)->Unit(benchmark::kMillisecond);

/// How much more there is after the twelfth return from a lost sea battle than after the third.
void TwelveSeaFights(benchmark::State& state) {
    const auto registered = [] {
        return static_cast<double>(ObjectCollect::Gets().size() +
                                   The<GameData>().Objects.Gets<Tracked>().size() +
                                   The<GameRegister>().Objects.Gets<Tracked>().size());
    };
    for (auto _ : state) {
        NavalGame game;
        game.Enter();
        // Both would come on the way, and stay: the ship's tutorial, and a loaded advertisement.
        game.Me().Fleet.units.Find("shun")->attackSide->currentRank = 1;
        game.GetGame()->Advertisement.reset();
        game.Shortcut("Race off");
        game.FinishLoading();
        const auto lose = [&](int fights) {
            for (int fight = 0; fight < fights; ++fight)
                game.Round(Verdict::FAIL);
        };
        lose(3);
        const Census third = Census::Take();
        const double registeredAtThird = registered();
        lose(9);
        state.counters["moreNodes"] = Census::Take().nodes - third.nodes;
        state.counters["moreTasks"] = Census::Take().tasks - third.tasks;
        state.counters["moreHandlers"] = Census::Take().handlers - third.handlers;
        state.counters["moreRegistered"] = registered() - registeredAtThird;
    }
}
BENCHMARK(TwelveSeaFights)->Iterations(1)->Unit(benchmark::kSecond);

} // namespace
