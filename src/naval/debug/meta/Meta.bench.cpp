#include "engine/Devices.h"
#include "engine/Display.h"
#include "engine/render/Renderer.h"
#include "engine/scene/Scene.h"
#include "platform/graphics/Graphics.h"
#include "testing/HeadlessGame.h"

#include <benchmark/benchmark.h>

namespace {

void NavalPageDrawn(benchmark::State& state, const char* scene, const char* button) {
    HeadlessGame game;
    ProvideWindow({.offScreen = true});
    The<Display>().size = {540, 960};
    The<Scene>().Load(scene);
    if (button)
        game.Press(button);
    const auto picture = [&] {
        game.Frames();
        The<Renderer>().Draw();
        The<Graphics>().Finish();
    };
    for (int i = 0; i < 4; ++i) {
        game.Seconds(3);
        picture();
    }
    for (auto _ : state)
        picture();
    state.counters["pictures"] = {1, benchmark::Counter::kIsIterationInvariantRate};
    state.counters["draws"] = The<Graphics>().drawCalls;
}
BENCHMARK_CAPTURE(NavalPageDrawn, base, "TestBazaUpgrade", nullptr)
    ->Iterations(120)
    ->MeasureProcessCPUTime()
    ->UseRealTime()
    ->Unit(benchmark::kMillisecond);
BENCHMARK_CAPTURE(NavalPageDrawn, race, "TestRaceForChest", "Start Position")
    ->Iterations(120)
    ->MeasureProcessCPUTime()
    ->UseRealTime()
    ->Unit(benchmark::kMillisecond);

} // namespace
