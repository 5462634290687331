/*
 * Measures frames in which 2000 boxes move a little and 1000 short sphere casts follow, so the
 * time includes bringing the tree up to date.
 */
#include "engine/physics/Physics.h"
#include "engine/core/Random.h"
#include "engine/physics/Colliders.h"
#include "testing/HeadlessGame.h"

#include <benchmark/benchmark.h>

namespace {

void SphereCasts1000Against2000Moving(benchmark::State& state) {
    HeadlessGame game;
    auto& random = The<Random>();
    const auto somewhere = [&](float reach) {
        return Vec3(random.Range(-reach, reach), 0, random.Range(-reach, reach));
    };
    std::vector<std::pair<Ref<Node>, Vec3>> movers;
    for (int i = 0; i < 2000; ++i) {
        // The references hold until the next `emplace_back`, so they are used within this turn
        // only.
        const auto& [node, step] = movers.emplace_back(Node::Create("Mover"), somewhere(0.02f));
        node->SetPosition(somewhere(60));
        node->Add<BoxCollider>();
    }
    for (int frame = 0; auto _ : state) {
        // The direction flips every 200 frames, so the boxes swing about their places instead of
        // drifting apart.
        const float way = ++frame / 200 % 2 ? -1 : 1;
        for (const auto& [node, step] : movers)
            node->SetLocalPosition(node->LocalPosition() + step * way);
        for (int i = 0; i < 1000; ++i)
            benchmark::DoNotOptimize(The<Physics>().SphereCast(somewhere(60), 0.3f, somewhere(1), 10));
    }
}
BENCHMARK(SphereCasts1000Against2000Moving)->Unit(benchmark::kMillisecond);

} // namespace
