#include "debug/career/Career.h"
#include "engine/Engine.h"
#include "engine/MachineServices.h"
#include "engine/core/Globals.h"
#include "engine/core/Loop.h"
#include "platform/storage/DiskFiles.h"
#include "testing/TemporaryFolder.h"

#include <benchmark/benchmark.h>

namespace {

/// With all the shopping and building in between, saved to a real folder.
void CareerOf1000Fights(benchmark::State& state) {
    for (auto _ : state) {
        const TemporaryFolder folder;
        const Engine engine(1);
        Provide<Files, DiskFiles>(folder.Path()).flush = state.range(0);
        ProvideRecordingServices();

        Career career;
        for (const auto task = Launch(career.Play(1000)); task;)
            The<Loop>().Frame(1.0 / 60);
        if (career.Profile()->Stats.FightsFinish != 1000)
            state.SkipWithError("the career ended early");
    }
}
BENCHMARK(CareerOf1000Fights)->ArgName("flush")->Arg(0)->Arg(1)->Unit(benchmark::kMillisecond)->UseRealTime();

} // namespace
