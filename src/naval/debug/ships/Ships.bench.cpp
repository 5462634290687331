#include "engine/Census.h"
#include "engine/core/Random.h"
#include "foundation/effects/EffectCompoundSettings.h"
#include "foundation/registry/ObjectCollect.h"
#include "naval/ships/views/GunLooks.h"
#include "testing/OpenSeaGame.h"
#include "testing/TimedPictures.h"

#include <benchmark/benchmark.h>

namespace Tessaron {

namespace {

constexpr float laneWidth = 1.6f;
constexpr int shipsOfOneSea = 30;

/// Two fleets of all kinds in rows that are about to meet, on a sea as wide as they need.
struct Armada : OpenSeaGame {
    std::vector<Ref<BaseShip>> ships;

    explicit Armada(int count) : count(count), lanes(5 * std::max(1, count / shipsOfOneSea)) {
        step = 1.0 / 60;
        const float wider = static_cast<float>(lanes) / 5;
        for (const char* name : {"RailLeft", "RailRight"})
            The<Scene>().Find(name)->SetPosition(The<Scene>().Find(name)->Position() * wider);
        for (const char* name : {"NearShore", "FarShore"})
            The<Scene>().Find(name)->SetLocalScale({wider, 1, 1});
    }

    void Muster() {
        for (int i = 0; i < count; ++i) {
            const Side side = i % 2 ? Side::Second : Side::First;
            // A wider sea holds the same fight several times, side by side.
            const int place = i % shipsOfOneSea / 2, column = i / shipsOfOneSea * 5 + place % 5;
            const float lane = static_cast<float>(column - lanes / 2) + (i % 2 ? 0.25f : -0.25f);
            const float row = 1 + 2.2f * static_cast<float>(place / 5);
            const auto& kinds = ShipKind::All();
            ships.push_back(Put(kinds[static_cast<size_t>(place) % kinds.size()].id, side, lane * laneWidth,
                                -row * MarchDirection(side).z));
        }
    }

    void Scuttle() {
        for (const auto& ship : std::exchange(ships, {}))
            ship->Die();
        Seconds(4);
    }

private:
    int count, lanes;
};

/// The first seconds of a fight, while nearly all are afloat.
void ShipsFight(benchmark::State& state) {
    constexpr double seconds = 10;
    Armada game(static_cast<int>(state.range(0)));
    for (auto _ : state) {
        state.PauseTiming();
        game.Scuttle();
        game.Muster();
        game.Seconds(game.risen);
        state.ResumeTiming();
        game.Seconds(seconds);
    }
    state.counters["timesRealTime"] = {seconds, benchmark::Counter::kIsIterationInvariantRate};
}
BENCHMARK(ShipsFight)->Arg(30)->Arg(120)->Unit(benchmark::kMillisecond)->Iterations(10);

/// The nodes of shells and effects. Their pools make them when they are first needed, so they grow to the
/// busiest moment of any fight, or to their limits.
int NodesOfShellsAndEffects() {
    int count = 0;
    for (const Node& root : The<Scene>().Roots())
        if (root.Get<ShellSplash>() || root.Get<EffectCompoundSettings>())
            count += 1 + static_cast<int>(root.Descendants(Among::All).size());
    return count;
}

/// What a thousand lives leave behind, and five thousand, beside what the first thirty did.
void ShipsFromPools(benchmark::State& state) {
    Armada game(shipsOfOneSea);
    const auto fight = [&] {
        game.Muster();
        game.Seconds(12);
        game.Scuttle();
    };
    fight();
    const auto first = Census::Take();
    const int firstPooled = NodesOfShellsAndEffects();
    const auto firstRegistered = std::ssize(ObjectCollect::Gets());
    for (auto _ : state)
        fight();
    const auto last = Census::Take();
    const int morePooled = NodesOfShellsAndEffects() - firstPooled;
    state.counters["moreShellAndEffectNodes"] = morePooled;
    state.counters["moreOtherNodes"] = last.nodes - first.nodes - morePooled;
    state.counters["moreRoutines"] = last.tasks - first.tasks;
    state.counters["moreRegistered"] =
        static_cast<double>(std::ssize(ObjectCollect::Gets()) - firstRegistered);
}
BENCHMARK(ShipsFromPools)->Unit(benchmark::kMillisecond)->Iterations(33);
BENCHMARK(ShipsFromPools)->Unit(benchmark::kMillisecond)->Iterations(165);

void ShipsDrawn(benchmark::State& state) {
    Armada game(20);
    TimedPictures::OpenWindow();
    game.Muster();
    TimedPictures::Time(state, game, 3);
}
BENCHMARK(ShipsDrawn)->Apply(TimedPictures::ForTwoSeconds);

} // namespace

} // namespace Tessaron
