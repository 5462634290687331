#include "engine/Devices.h"
#include "engine/Display.h"
#include "engine/render/Renderer.h"
#include "testing/MapGame.h"

#include <benchmark/benchmark.h>

using namespace Orvik::Hexmap;

namespace {

void BuildLastLevel(MapGame& game, int soldiersAtHome = 300) {
    game.PutUp(6);
    game.map->InitializeMap(nullptr, game.user, 0);
    game.map->UpdateSettlement(soldiersAtHome, game.user);
    game.Frames();
}

void MapBuilt(benchmark::State& state) {
    MapGame game;
    for (auto _ : state)
        BuildLastLevel(game);
}
BENCHMARK(MapBuilt)->Unit(benchmark::kMillisecond);

void MapSaved(benchmark::State& state) {
    MapGame game;
    BuildLastLevel(game);
    for (auto _ : state)
        game.loader->SaveMap(game.map->currentHexMapState, "6", game.user, "1");
}
BENCHMARK(MapSaved)->Unit(benchmark::kMillisecond);

/// A frame in which nothing is drawn costs the same whatever the army at home.
void MapAtRest(benchmark::State& state) {
    MapGame game;
    BuildLastLevel(game, int(state.range(0)));
    game.Seconds(1);
    for (auto _ : state)
        game.Frames();
}
BENCHMARK(MapAtRest)->Arg(1)->Arg(300)->Unit(benchmark::kMicrosecond);

/// With 1, the army at home fights.
void MapDrawn(benchmark::State& state) {
    MapGame game;
    game.Restart(); // the window must be older than all that a level makes
    ProvideWindow({.offScreen = true});
    The<Display>().size = {540, 960};
    BuildLastLevel(game);
    if (state.range(0))
        game.Drop(0, 6);
    const auto draw = [] {
        The<Renderer>().Draw();
        The<Graphics>().Finish();
    };
    for (int second = 0; second < 15; ++second) {
        game.Seconds(1);
        draw();
    }
    for (auto _ : state) {
        game.Frames();
        draw();
    }
    state.counters["pictures"] = {1, benchmark::Counter::kIsIterationInvariantRate};
}
BENCHMARK(MapDrawn)->Arg(0)->Arg(1)->Iterations(90)->MeasureProcessCPUTime()->UseRealTime()->Unit(
    benchmark::kMillisecond);

} // namespace
