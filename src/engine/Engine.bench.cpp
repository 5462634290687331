/*
 * Measures four running costs with Google Benchmark: resuming waiting routines, raising an event,
 * updating components and copying a tree of nodes. Each benchmark sets its stage before the loop
 * over `state`, so the setup is not timed. Those that need frames keep a local `HeadlessGame`,
 * which must exist before anything is launched or created.
 */
#include "testing/HeadlessGame.h"

#include <benchmark/benchmark.h>

namespace {

Routine Idle() {
    for (;;)
        co_await NextFrame();
}

struct BenchSpinner : Component {
    float turn = 0;
    float speed = 1;
    std::string label = "spinner";
    Ref<Node> partner;

    void Fields(FieldVisitor& v) override;
    void Update() override { turn += speed; }
};
COMPONENT(BenchSpinner, speed, label, partner)

void ResumeOf1000Tasks(benchmark::State& state) {
    HeadlessGame game;
    for (int i = 0; i < 1000; ++i)
        Launch(Idle());
    for (auto _ : state)
        game.Frames();
}
BENCHMARK(ResumeOf1000Tasks);

void EventTo10Handlers(benchmark::State& state) {
    const Tracked owner;
    Event<int> event;
    int sum = 0;
    // Each raise flips `sum` ten times with 1 and so leaves it at 0; adding instead would grow
    // with the iterations and could overflow.
    for (int i = 0; i < 10; ++i)
        event.Add(owner, [&sum](int amount) { sum ^= amount; });
    for (auto _ : state)
        event.Raise(1);
    benchmark::DoNotOptimize(sum);
}
BENCHMARK(EventTo10Handlers);

void UpdateOf10000Nodes(benchmark::State& state) {
    HeadlessGame game;
    for (int i = 0; i < 10000; ++i)
        Node::Create("Spinner")->Add<BenchSpinner>();
    for (auto _ : state)
        game.Frames();
}
BENCHMARK(UpdateOf10000Nodes);

/// 58 components on 30 nodes; destroying the copy is left out of the time.
void TemplateOf30Nodes(benchmark::State& state) {
    HeadlessGame game;
    const auto pattern = Node::Create("Pattern");
    // 29 children and the pattern make the 30 nodes, two spinners on each child the 58 components.
    for (int i = 0; i < 29; ++i) {
        const auto child = Node::Create("Child", pattern);
        child->Add<BenchSpinner>()->partner = pattern;
        child->Add<BenchSpinner>();
    }
    for (auto _ : state) {
        const auto copy = Instantiate(pattern);
        state.PauseTiming();
        copy->Destroy();
        game.Frames();
        state.ResumeTiming();
    }
}
BENCHMARK(TemplateOf30Nodes);

} // namespace
