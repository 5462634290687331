/*
 * Times whole pictures of crowds, scenes and a battle, counts draw calls and times the building of
 * models. Each benchmark makes its game first; those that measure real drawing then open a window
 * of the size in their arguments, fill the scene and leave the loop to TimedPictures. The ones
 * named for going without the driver open no window.
 */
#include "engine/render/Renderer.h"
#include "engine/animation/Animator.h"
#include "engine/render/drawables/Livery.h"
#include "testing/TimedPictures.h"

#include <benchmark/benchmark.h>

namespace {

// Needs two arguments, width and height, so a benchmark that calls this must be registered with
// sizes.
void OpenPicture(const benchmark::State& state) {
    TimedPictures::OpenWindow({state.range(0), state.range(1)});
}

constexpr auto battlefield = R"({ "from": "scenery/Battlefield" })";
constexpr auto barePlane = R"({ "scale": 100, "MeshRenderer": { "model": "unitPlane", "color": "#7DB548" },
                                "Light": { "toSun": [-5.5, 9, -3.5] } })";

void TimeCrowd(benchmark::State& state, HeadlessGame& game, const char* ground) {
    game.Build(R"({ "position": [0, 18.5, -23.3], "rotation": [40, 0, 0], "Camera": { "nearClip": 8 } })");
    game.Build(ground);
    const auto crowd = Node::Create("Crowd");
    const std::array kinds{"Militia", "Legion", "Archer", "Spearman"};
    for (int i = 0; i < 300; ++i) {
        const auto figure = game.Spawn(std::string("figures/") + kinds[i % kinds.size()], crowd);
        // Fifteen columns from -3.15 to 3.15 and twenty rows from -6 to 4.45. Figure 17 is in
        // column 2 of row 1, at -2.25 and -5.45. The first ten rows are blue.
        figure->SetLocalPosition({i % 15 * .45f - 3.15f, 0, i / 15 * .55f - 6});
        figure->Get<Livery>()->SetSide(i < 150 ? "blue" : "red");
        figure->Get<Animator>()->SetTrigger("walk");
    }
    // Swings the whole crowd by up to one unit, so that the figures' places keep changing and
    // nothing about them can be reused as still.
    The<Loop>().On(Phase::Update).Add(game, [crowd] {
        crowd->SetLocalPosition({0, 0, std::sin(The<Clock>().Time())});
    });
    TimedPictures::Time(state, game);
}

void CrowdOf300(benchmark::State& state, const char* ground) {
    HeadlessGame game;
    OpenPicture(state);
    TimeCrowd(state, game, ground);
}

void CrowdOf300WithoutTheDriver(benchmark::State& state) {
    HeadlessGame game;
    TimeCrowd(state, game, battlefield);
}

void SceneView(benchmark::State& state, const char* picture) {
    HeadlessGame game;
    OpenPicture(state);
    game.Spawn(picture);
    TimedPictures::Time(state, game);
}

void BattleWithInterface(benchmark::State& state) {
    HeadlessGame game;
    OpenPicture(state);
    The<Scene>().Load("battle");
    game.Seconds(20);
    TimedPictures::Time(state, game);
}

/// A minute of a real battle, interface and all, for the number of its draw calls.
void WholeBattleWithoutTheDriver(benchmark::State& state) {
    HeadlessGame game;
    // Set outright, as the renderer would otherwise choose by whether there is a graphics card.
    The<Renderer>().SetQuality(Quality::Fast());
    The<Scene>().Load("battle");
    std::vector<int> calls;
    for (auto _ : state) {
        game.Frames();
        The<Renderer>().Draw();
        calls.push_back(The<Graphics>().drawCalls);
    }
    std::ranges::sort(calls);
    // The middle one after sorting, at index 1800 of 3600, so that a few costly pictures do not
    // sway it.
    state.counters["draws"] = calls[calls.size() / 2];
    state.counters["mostDraws"] = calls.back();
}

void BuildingAllModels(benchmark::State& state) {
    const HeadlessGame game;
    for (auto _ : state)
        Models().BuildAll();
}

void AtUsualSizes(benchmark::internal::Benchmark* benchmark) {
    // Real time, because the time of the processor alone leaves out waiting for the graphics card.
    benchmark->Args({540, 960})->Args({1080, 1920})->UseRealTime()->Unit(benchmark::kMillisecond);
}

// With the two usual sizes this makes three runs, the first of them wider than high.
BENCHMARK_CAPTURE(CrowdOf300, battlefield, battlefield)->Args({1280, 720})->Apply(AtUsualSizes);
BENCHMARK_CAPTURE(CrowdOf300, barePlane, barePlane)->Args({1280, 720})->Apply(AtUsualSizes);
BENCHMARK(CrowdOf300WithoutTheDriver)->Unit(benchmark::kMillisecond);
BENCHMARK_CAPTURE(SceneView, battle, "pictures/Battle")->Apply(AtUsualSizes);
BENCHMARK_CAPTURE(SceneView, village, "pictures/Village")->Apply(AtUsualSizes);
BENCHMARK_CAPTURE(SceneView, map, "pictures/Map")->Apply(AtUsualSizes);
BENCHMARK(BattleWithInterface)->Apply(AtUsualSizes);
// A fixed number of rounds, so that the counts cover the same stretch of battle on a slow machine
// as on a fast one.
BENCHMARK(WholeBattleWithoutTheDriver)->Iterations(3600)->Unit(benchmark::kMillisecond);
BENCHMARK(BuildingAllModels)->Unit(benchmark::kMillisecond);

} // namespace
