/*
 * Measures the real time of a whole career of 1000 fights whose files go to disk, for the four
 * pairings of flushing and number of errands.
 */
#include "debug/career/Career.h"
#include "engine/Engine.h"
#include "engine/MachineServices.h"
#include "engine/core/Globals.h"
#include "engine/core/Loop.h"
#include "platform/storage/DiskFiles.h"
#include "testing/TemporaryFolder.h"

#include <benchmark/benchmark.h>

namespace {

/// Saved to a real folder. Every purchase makes all later saves longer, so the number of errands matters.
void CareerOf1000Fights(benchmark::State& state) {
    for (auto _ : state) {
        // Declared first and so destroyed last: the engine and the career end while their folder
        // still exists.
        const TemporaryFolder folder;
        const Engine engine(1);
        Provide<Files, DiskFiles>(folder.Path()).flush = state.range(0);
        ProvideRecordingServices();

        Career career;
        // Turns the loop by hand until the routine ends. 10 errands mean one round every 100
        // fights, 100 errands one every 10.
        for (const auto task = Launch(career.Play(1000, 1000 / static_cast<int>(state.range(1)))); task;)
            The<Loop>().Frame(1.0 / 60);
        if (career.Profile()->Stats.FightsFinish != 1000)
            state.SkipWithError("the career ended early");
    }
}
BENCHMARK(CareerOf1000Fights)
    ->ArgNames({"flush", "errands"})
    ->ArgsProduct({{0, 1}, {10, 100}})
    ->Unit(benchmark::kMillisecond)
    ->UseRealTime();

} // namespace
