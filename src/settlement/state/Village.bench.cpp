#include "engine/Census.h"
#include "settlement/buildings/workshops/RecruitCollider.h"
#include "settlement/buildings/workshops/ResourcePickup.h"
#include "testing/TimedPictures.h"
#include "testing/VillageGame.h"

#include <benchmark/benchmark.h>

namespace {

/// A full village with two workers at each workshop and a full square, a while after all have come in.
struct BusyVillage : VillageGame {
    explicit BusyVillage(int citizens) {
        step = 1.0 / 60;
        manager->beginInitPopulation = manager->maxPopulation = citizens;
        me->ArmySettlementHex = 30;
        Open();
        for (const auto& sign : page->GetAllInChildren<RecruitCollider>())
            while (sign->IsCanRecruitWorkers())
                sign->RecruitIfPossible();
        Seconds(30);
    }
};

void VillageLives(benchmark::State& state) {
    constexpr double seconds = 60;
    BusyVillage game(static_cast<int>(state.range(0)));
    for (auto _ : state)
        game.Seconds(seconds);
    state.counters["timesRealTime"] = {seconds, benchmark::Counter::kIsIterationInvariantRate};
}
BENCHMARK(VillageLives)->Arg(30)->Arg(120)->Unit(benchmark::kMillisecond)->MinTime(1);

/// After two waves have filled the village.
void VillageDrawn(benchmark::State& state) {
    HeadlessGame game;
    TimedPictures::OpenWindow();
    The<Scene>().Load("village_life");
    game.Seconds(140);
    TimedPictures::Time(state, game);
}
BENCHMARK(VillageDrawn)->Apply(TimedPictures::ForTwoSeconds);

/// After a first hour has filled the pools, a second one in which every free citizen is recruited.
void VillageRecruitsForAnHour(benchmark::State& state) {
    BusyVillage game(30);
    const auto nodesAfterAnHour = [&] {
        for (int second = 0; second < 3600; ++second) {
            game.me->TotalArmySize = 0;
            game.manager->breadStorage->AddBread(2);
            game.manager->castle->OnTapNoDrag();
            game.Seconds(1);
        }
        game.Seconds(10);
        // The goods on the ground come and go.
        return Census::Take().nodes - static_cast<int>(game.page->GetAllInChildren<ResourcePickup>().size());
    };
    const int nodes = nodesAfterAnHour(), warriors = game.manager->castle->WarriorCount();
    for (auto _ : state)
        state.counters["nodesAdded"] = nodesAfterAnHour() - nodes;
    state.counters["recruits"] = game.manager->castle->WarriorCount() - warriors;
}
BENCHMARK(VillageRecruitsForAnHour)->Iterations(1)->Unit(benchmark::kSecond);

} // namespace
