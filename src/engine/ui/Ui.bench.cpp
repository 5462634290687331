/*
 * Times the interface on a page with many nodes: whole frames with a changing counter and moving
 * tokens, the layout after one text has changed, and the search for what lies under the pointer.
 * The page is built before the timed loop starts.
 */
#include "engine/input/Picking.h"
#include "engine/paint/Label.h"
#include "testing/HeadlessGame.h"

#include <benchmark/benchmark.h>

namespace {

/// A window of 30 lines, each with a button: about 190 nodes.
struct BusyPage : HeadlessGame {
    Ref<Node> canvas = Build(R"({"Canvas": {}})");
    Ref<Node> window = Spawn("ui/Window", canvas);
    Ref<Node> button;

    BusyPage() {
        // `button` ends up as the one in the last line, whose label the benchmarks change.
        for (int i = 0; i < 30; ++i)
            button = Spawn("ui/Button", Spawn("ui/Line", window));
        Seconds(1);
    }
};

void FrameWithACounterAndThirtyFlyingTokens(benchmark::State& state) {
    BusyPage page;
    std::vector<Ref<Node>> tokens;
    while (tokens.size() < 30)
        tokens.push_back(page.Spawn("ui/Amount", page.canvas));
    const auto counter = page.button->GetInChildren<Label>();
    int count = 0;
    for (auto _ : state) {
        counter->SetText(std::to_string(++count));
        // The tokens move through 0 to 999 and start again, so their position changes in each
        // round.
        for (const auto& token : tokens)
            token->SetPosition(Vec3(count % 1000));
        page.Frames();
    }
}
BENCHMARK(FrameWithACounterAndThirtyFlyingTokens);

void ReflowAfterATextChanged(benchmark::State& state) {
    BusyPage page;
    const auto label = page.button->GetInChildren<Label>();
    int count = 0;
    for (auto _ : state) {
        label->SetText(std::to_string(++count));
        // Setting the text only marks the layout; asking for the position makes it settle within
        // the timed round.
        benchmark::DoNotOptimize(page.button->Position());
    }
}
BENCHMARK(ReflowAfterATextChanged);

void PickInTheInterface(benchmark::State& state) {
    BusyPage page;
    for (auto _ : state)
        benchmark::DoNotOptimize(Picking::At({540, 960}));
}
BENCHMARK(PickInTheInterface);

} // namespace
