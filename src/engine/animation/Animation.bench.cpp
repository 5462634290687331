/*
 * Times a frame with 300 walking clips and 200 endless tweens among 5000 nodes, once with poses
 * and once with clips marked cosmetic. Clips and template are handed to the game as data, as a
 * real asset would be.
 */
#include "engine/animation/Animator.h"
#include "engine/tweens/Tween.h"
#include "testing/HeadlessGame.h"

#include <benchmark/benchmark.h>

namespace {

constexpr auto walk =
    R"("clips": {"walk": {"loop": true, "ease": "sine-in-out", "events": [[0.1, "step"]], "tracks": {
    "+Left.rotation.x": [[0, -26], [0.36, 26], [0.72, -26]], "+Right.rotation.x": [[0, 26], [0.36, -26], [0.72, 26]],
    "+Body.position.y": [[0, 0], [0.18, 0.05], [0.36, 0], [0.54, 0.05], [0.72, 0]]}}}})";

void FrameOf300ClipsAnd200Tweens(benchmark::State& state, bool cosmetic) {
    HeadlessGame game;
    // The prefix opens the JSON object that `walk` continues and closes.
    game.Data("clips/Bench.json", std::string(cosmetic ? R"({"cosmetic": true, )" : "{") + walk);
    game.Data("templates/Bench.json", R"({"Animator": {"clips": "Bench"},
        "children": [{"name": "Left"}, {"name": "Right"}, {"name": "Body"}]})");
    for (int i = 0; i < 300; ++i)
        game.Spawn("Bench");
    // Each spawned template has four nodes, so 3800 more make 5000. Only the first 200 of these
    // get a tween; the others merely fill the scene.
    for (int i = 0; i < 5000 - 300 * 4; ++i)
        if (const auto node = Node::Create("Thing"); i < 200)
            Tween::MoveLocal(node, Math::one, 1).Loops(Tween::forever, true);
    for (auto _ : state)
        game.Frames();
}
BENCHMARK_CAPTURE(FrameOf300ClipsAnd200Tweens, posed, false);
BENCHMARK_CAPTURE(FrameOf300ClipsAnd200Tweens, unseen, true);

} // namespace
