#pragma once

#include "engine/Devices.h"
#include "engine/Display.h"
#include "engine/render/Renderer.h"
#include "testing/HeadlessGame.h"

#include <benchmark/benchmark.h>

/// What the benchmarks that draw have in common.
namespace TimedPictures {

/// The size at which the game is meant to run smoothly without a graphics card.
constexpr Vec2 smallWindow{540, 960};

/// Must come before anything is put up, because the window has to outlast all that is drawn into it.
inline void OpenWindow(Vec2 size = smallWindow) {
    ProvideWindow({.offScreen = true});
    The<Display>().size = size;
}

inline void Draw() {
    The<Renderer>().Draw();
    The<Graphics>().Finish();
}

/// Times whole frames. The seconds before them let what stands still come to rest, which takes five.
inline void Time(benchmark::State& state, HeadlessGame& game, int secondsBefore = 6) {
    for (int second = 0; second < secondsBefore; ++second) {
        game.Seconds(1);
        Draw();
    }
    for (auto _ : state) {
        game.Frames();
        Draw();
    }
    state.counters["pictures"] = {1, benchmark::Counter::kIsIterationInvariantRate};
    state.counters["draws"] = The<Graphics>().drawCalls;
}

/// Two seconds of the game by the clock on the wall. The column "CPU" sums up all threads.
inline void ForTwoSeconds(benchmark::internal::Benchmark* benchmark) {
    benchmark->Iterations(120)->MeasureProcessCPUTime()->UseRealTime()->Unit(benchmark::kMillisecond);
}

} // namespace TimedPictures
