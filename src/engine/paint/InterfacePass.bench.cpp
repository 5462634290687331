/*
 * Times the interface pass on a target of its own, for a battle and a settings page. A page
 * function sets the scene up, TimeInterface warms up and then measures, and the two entry
 * functions differ in whether an off-screen window is provided before that.
 */
#include "engine/paint/InterfacePass.h"

#include "engine/Devices.h"
#include "engine/paint/Label.h"
#include "engine/ui/Canvas.h"
#include "platform/graphics/Graphics.h"
#include "testing/HeadlessGame.h"

#include <benchmark/benchmark.h>

namespace {

using Page = void (*)(HeadlessGame&);

void RunningBattle(HeadlessGame& game) {
    The<Scene>().Load("battle");
    game.Seconds(20);
}

void SettingsPage(HeadlessGame& game) {
    game.Spawn("screens/Settings", game.Build(R"({ "name": "Canvas", "Canvas": {} })"));
}

/// The interface alone at 1080 x 1920, with one label that changes in every picture.
void TimeInterface(benchmark::State& state, HeadlessGame& game, Page page) {
    page(game);
    const auto label = Canvas::Named("Canvas")->GetNode().GetInChildren<Label>();
    auto& graphics = The<Graphics>();
    const auto target = graphics.MakeTarget({1080, 1920});
    const auto picture = [&] {
        game.Frames();
        label->SetText(std::to_string(The<Clock>().Frame() % 1000));
        // Set to 0 after the frame step, so the counter reported at the end holds the draws of the
        // last picture alone.
        graphics.drawCalls = 0;
        graphics.DrawInto(target.get(), target->Whole());
        The<InterfacePass>().Draw(target->Whole());
        graphics.Finish();
    };
    // These pictures go untimed, so that what is made once, such as the painter, stays out of the
    // result.
    for (int i = 0; i < 120; ++i)
        picture();
    for (auto _ : state)
        picture();
    state.counters["draws"] = graphics.drawCalls;
}

void Interface(benchmark::State& state, Page page) {
    HeadlessGame game;
    ProvideWindow({.offScreen = true});
    TimeInterface(state, game, page);
}

void InterfaceWithoutTheDriver(benchmark::State& state, Page page) {
    HeadlessGame game;
    TimeInterface(state, game, page);
}

// Wall time decides how many runs are made, and the CPU time covers all threads of the process.
BENCHMARK_CAPTURE(Interface, battle, RunningBattle)
    ->UseRealTime()
    ->MeasureProcessCPUTime()
    ->Unit(benchmark::kMillisecond);
BENCHMARK_CAPTURE(Interface, settings, SettingsPage)
    ->UseRealTime()
    ->MeasureProcessCPUTime()
    ->Unit(benchmark::kMillisecond);
BENCHMARK_CAPTURE(InterfaceWithoutTheDriver, battle, RunningBattle)->Unit(benchmark::kMillisecond);

} // namespace
