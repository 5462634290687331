#include "player/parts/TroopParametersUtils.h"
#include "screens/leaders/LeaderboardRender.h"
#include "testing/FramedGame.h"

#include <benchmark/benchmark.h>

namespace {

/// With all kinds unlocked; the time includes taking the last page away, and the first frame.
void BuildTroopPage(benchmark::State& state) {
    FramedGame game;
    game.Me().Fleet.units.Units = TroopParametersUtils::Catalogue();
    for (auto _ : state) {
        game.frame->BuildTroopPage();
        benchmark::DoNotOptimize(game.Page().GetUsePartRect("attack")->Root().Position());
        game.Frames();
    }
}
BENCHMARK(BuildTroopPage)->Unit(benchmark::kMillisecond);

/// The bar follows the record, and the dock's parts beckon on a page with all kinds.
void QuietFrameOfLobbyBars(benchmark::State& state) {
    FramedGame game;
    game.Me().Fleet.units.Units = TroopParametersUtils::Catalogue();
    for (auto& stack : game.Me().PartsShip)
        stack.Count = 1;
    game.OpenTroops();
    game.Seconds(3);
    for (auto _ : state) {
        game.Frames();
        // Rectangles are laid out when somebody asks for them, which in the game is the painter.
        for (const auto& rect : game.canvas->GetAllInChildren<RectTransform>())
            benchmark::DoNotOptimize(rect->Size());
    }
}
BENCHMARK(QuietFrameOfLobbyBars)->Unit(benchmark::kMillisecond);

/// A first fill grows evenly with the rows. Refills of long lists cost somewhat more a row, in the allocator.
void FillLeaderboard(benchmark::State& state) {
    StagedGame game;
    const auto board = Make<LeaderboardRender>(The<Templates>().Get("leaders/Panel"), "Canvas");
    std::vector<LeaderboardRender::Row> rows;
    for (int place = 1; place <= state.range(0); ++place)
        rows.push_back({"id", place, 9000 - place, "Player " + std::to_string(place)});
    for (auto _ : state) {
        board->SetRows(rows, rows[rows.size() - 10], 0, 0);
        game.Frames();
    }
}
BENCHMARK(FillLeaderboard)->Arg(50)->Arg(100)->Arg(200)->Unit(benchmark::kMillisecond);

} // namespace
