#include "engine/render/Renderer.h"
#include "engine/Devices.h"
#include "engine/Display.h"
#include "engine/animation/Animator.h"
#include "engine/render/Livery.h"
#include "testing/HeadlessGame.h"

#include <benchmark/benchmark.h>

namespace {

void OpenPicture(const benchmark::State& state) {
    ProvideWindow({.offScreen = true});
    The<Display>().size = {state.range(0), state.range(1)};
}

/// Runs until everything that stands still has come to rest, then times whole frames.
void TimePictures(benchmark::State& state, HeadlessGame& game, const std::function<void()>& move = [] {}) {
    const auto picture = [&] {
        move();
        game.Frames();
        The<Renderer>().Draw();
        The<Graphics>().Finish();
    };
    for (int i = 0; i < 4; ++i) {
        game.Seconds(2);
        picture();
    }
    for (auto _ : state)
        picture();
    state.counters["draws"] = The<Graphics>().drawCalls;
}

void TimeCrowd(benchmark::State& state, HeadlessGame& game) {
    game.Build(R"({ "position": [0, 18.5, -23.3], "rotation": [40, 0, 0], "Camera": { "nearClip": 8 } })");
    game.Spawn("scenery/Battlefield");
    const auto crowd = Node::Create("Crowd");
    const std::array kinds{"Militia", "Legion", "Archer", "Spearman"};
    for (int i = 0; i < 300; ++i) {
        const auto figure = game.Spawn(std::string("figures/") + kinds[i % kinds.size()], crowd);
        figure->SetLocalPosition({i % 15 * .45f - 3.15f, 0, i / 15 * .55f - 6});
        figure->Get<Livery>()->SetSide(i < 150 ? "blue" : "red");
        figure->Get<Animator>()->SetTrigger("walk");
    }
    TimePictures(state, game, [&] { crowd->SetLocalPosition({0, 0, std::sin(The<Clock>().Time())}); });
}

void CrowdOf300(benchmark::State& state) {
    HeadlessGame game;
    OpenPicture(state);
    TimeCrowd(state, game);
}

void CrowdOf300WithoutTheDriver(benchmark::State& state) {
    HeadlessGame game;
    TimeCrowd(state, game);
}

void SceneView(benchmark::State& state, const char* scene) {
    HeadlessGame game;
    OpenPicture(state);
    The<Scene>().Load(scene);
    TimePictures(state, game);
}

void BattleWithInterface(benchmark::State& state) {
    HeadlessGame game;
    OpenPicture(state);
    The<Scene>().Load("ui_sheet");
    game.Frames();
    game.Press("Battle");
    TimePictures(state, game);
}

/// A minute of a real battle, interface and all, for the number of its draw calls.
void WholeBattleWithoutTheDriver(benchmark::State& state) {
    HeadlessGame game;
    The<Renderer>().SetQuality(Quality::Fast());
    The<Scene>().Load("battle");
    std::vector<int> calls;
    for (auto _ : state) {
        game.Frames();
        The<Renderer>().Draw();
        calls.push_back(The<Graphics>().drawCalls);
    }
    std::ranges::sort(calls);
    state.counters["draws"] = calls[calls.size() / 2];
    state.counters["mostDraws"] = calls.back();
}

void BuildingAllModels(benchmark::State& state) {
    const HeadlessGame game;
    for (auto _ : state)
        Models().BuildAll();
}

void AtUsualSizes(benchmark::internal::Benchmark* benchmark) {
    benchmark->Args({540, 960})->Args({1080, 1920})->UseRealTime()->Unit(benchmark::kMillisecond);
}

BENCHMARK(CrowdOf300)->Args({1280, 720})->Apply(AtUsualSizes);
BENCHMARK(CrowdOf300WithoutTheDriver)->Unit(benchmark::kMillisecond);
BENCHMARK_CAPTURE(SceneView, battle, "battle_view")->Apply(AtUsualSizes);
BENCHMARK_CAPTURE(SceneView, village, "village_view")->Apply(AtUsualSizes);
BENCHMARK_CAPTURE(SceneView, map, "map_view")->Apply(AtUsualSizes);
BENCHMARK(BattleWithInterface)->Apply(AtUsualSizes);
BENCHMARK(WholeBattleWithoutTheDriver)->Iterations(3600)->Unit(benchmark::kMillisecond);
BENCHMARK(BuildingAllModels)->Unit(benchmark::kMillisecond);

} // namespace
