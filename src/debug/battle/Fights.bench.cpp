#include "debug/battle/FightsBench.h"
#include "engine/Census.h"
#include "foundation/registry/ObjectCollect.h"
#include "platform/audio/Audio.h"
#include "platform/device/AnalyticsLog.h"
#include "player/GameData.h"
#include "screens/registry/GameRegister.h"
#include "testing/CampGame.h"

#include <benchmark/benchmark.h>
#include <malloc.h>

namespace {

/// A recording one would grow with every sound.
struct ForgetfulAudio : Audio {
    VoiceId Start(const Clip&, const Mix&) override { return ++lastVoice; }
    void Adjust(VoiceId, const Mix&) override {}
    void Stop(VoiceId) override {}

    VoiceId lastVoice = 0;
};

/// Both lessons and twenty battles with all their windows, and how much more there is after the last return
/// than after the third.
void TwentyTwoFights(benchmark::State& state) {
    struct Stock {
        Census census = Census::Take();
        size_t registered = ObjectCollect::Gets().size() + The<GameData>().Objects.Gets<Tracked>().size() +
                            The<GameRegister>().Objects.Gets<Tracked>().size();
        size_t heap = mallinfo2().uordblks;
    };
    for (auto _ : state) {
        HeadlessGame game;
        Provide<Audio, ForgetfulAudio>();
        The<Scene>().Load("fights");
        std::vector<Stock> stocks;
        The<Scene>().Get<FightsBench>()->onReturn.Add(game, [&](int) {
            The<AnalyticsLog>().Clear(); // It would go on filling, up to its fixed capacity.
            stocks.emplace_back();
        });
        while (!The<Loop>().Quitting())
            game.Frames();

        const Stock &third = stocks.at(2), &last = stocks.back();
        state.counters["moreNodes"] = last.census.nodes - third.census.nodes;
        state.counters["moreTasks"] = last.census.tasks - third.census.tasks;
        state.counters["moreRegistered"] =
            static_cast<double>(last.registered) - static_cast<double>(third.registered);
        state.counters["heapPercent"] =
            100.0 * static_cast<double>(last.heap) / static_cast<double>(third.heap);
    }
}
BENCHMARK(TwentyTwoFights)->Iterations(1)->Unit(benchmark::kSecond);

/// With 0 the frames from the attack to the start of a battle with four walls, with 1 those of the way back.
void BattleBuiltAndTornDown(benchmark::State& state) {
    CampGame game;
    game.camp->HandOut({{.troops = TroopKind::Ids(), .walls = {1, 2, 3, 4}}});
    const auto timed = [&](bool counts, const std::function<void()>& work) {
        if (!counts)
            state.PauseTiming();
        work();
        if (!counts)
            state.ResumeTiming();
    };
    for (auto _ : state) {
        timed(state.range(0) == 0, [&] { game.Attack(); });
        timed(false, [&] {
            game.Seconds(30);
            game.state->EndBattleWith(Verdict::CAPITULATION);
            game.Press("Ok");
        });
        timed(state.range(0) == 1, [&] { game.AwaitCamp(); });
    }
}
BENCHMARK(BattleBuiltAndTornDown)->Arg(0)->Arg(1)->Iterations(10)->Unit(benchmark::kMillisecond);

} // namespace
