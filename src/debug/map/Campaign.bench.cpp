#include "testing/MapGame.h"
#include "testing/TimedPictures.h"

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
    TimedPictures::OpenWindow();
    BuildLastLevel(game);
    if (state.range(0))
        game.Drop(0, 6);
    TimedPictures::Time(state, game, 15);
}
BENCHMARK(MapDrawn)->Arg(0)->Arg(1)->Apply(TimedPictures::ForTwoSeconds);

} // namespace
