#include "battle/mode/BattleTroopsModeData.h"
#include "battle/troops/guns/ShipCannon.h"
#include "engine/data/DataFolder.h"
#include "testing/TroopField.h"

#include <benchmark/benchmark.h>

namespace {

/// A frame of so many guns, each of which fires at its own target as soon as its last shell has struck.
void GunsFire(benchmark::State& state) {
    HeadlessGame game;
    auto data = The<DataFolder>().Read<BattleTroopsModeData>("tuning/orvikModeData.json").towerData;
    data.crewData.timeReload = 0.4f;
    ShipCannon::List guns;
    std::vector<Owned<Dummy>> targets;
    for (int i = 0; i < state.range(0); ++i) {
        const float x = 1.5f * static_cast<float>(i);
        // A pool for every twenty, so that no gun goes without a shell.
        data.cannonData.sourceCannonball.id = std::to_string(i / 20);
        const auto model = game.Spawn("guns/Gun");
        model->SetPosition({x, 0.6f, 0});
        guns.emplace_back(Make<ShipCannon>(0, model, data))->Activate(OpponentsOf(Side::First), Side::First);
        targets.push_back(Make<Dummy>(Side::Second, Vec3(x, 0, 2)));
    }
    game.Seconds(2);
    for (auto _ : state)
        game.Frames();
    state.counters["hitsOfTheLast"] = static_cast<double>(targets.back()->hits.size());
}
BENCHMARK(GunsFire)->Arg(25)->Arg(100)->Arg(400)->Iterations(1200)->Unit(benchmark::kMillisecond);

} // namespace
