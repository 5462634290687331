/*
 * Plays a series of computer against computer battles from a named test and gathers wins,
 * durations and memory growth in a report. Start() finds the test, and PlaySeries() repeats the
 * cycle of Begin(), waiting for the end, CountResult() and clean-up. The memory marks are renewed
 * before each battle, and every growth line is measured against the latest ones. Without a visible
 * window the run also prints a census after the first and last battle and then quits.
 */
#include "naval/debug/combat/ResearcherComplexyBattle.h"

#include "debug/OrQuit.h"
#include "debug/console/Watch.h"
#include "engine/UnusedAssets.h"
#include "engine/core/Loop.h"
#include "engine/time/Waits.h"
#include "foundation/registry/ObjectCollect.h"
#include "naval/ships/growth/CircleComplexyManager.h"
#include "platform/Console.h"
#include "platform/window/Window.h"

namespace Tessaron {

COMPONENT(ResearcherComplexyBattle, useTest, useBalancer, watchDebug, playerExp, data, gridLevel, tests)

namespace {

constexpr double secondsBetweenBattles = 5;

// Millions of bytes, so 2500000 gives 2.5. The argument is signed because a difference is negative
// when memory has shrunk.
float Megabytes(int64_t bytes) {
    return static_cast<float>(bytes) * 1e-6f;
}

void PrintWhatLives(std::string_view after) {
    fmt::print("after the {}: {}, registered {}\n", after, Census::Take().ToString(),
               ObjectCollect::Gets().size());
}

} // namespace

void ResearcherComplexyBattle::Start() {
    The<Helpers::Watcher::Watch>().enable = watchDebug;
    if (const auto* test = FindBy(tests, &Test::name, useTest))
        Run(OrQuit(PlaySeries(*test)));
    else
        Console::Error("There is no test \"{}\".", useTest);
}

void ResearcherComplexyBattle::Update() {
    constexpr int framesBetweenLines = 150;
    if (The<Clock>().Frame() % framesBetweenLines == 0)
        LogGrowth("Heap delta ");
}

// Takes the test by value: the routine outlives the call in Start() and counts the iterations down
// in its own copy.
Routine ResearcherComplexyBattle::PlaySeries(Test test) {
    const bool unseen = !The<Window>().IsVisible();
    const float seriesBegan = The<Clock>().Time();
    report = {.nameTest = test.name};
    co_await GameSeconds(secondsBetweenBattles);
    while (true) {
        marks = The<Device>().Memory();
        LogSizes("Before");
        const float began = The<Clock>().Time();
        Begin(test);
        co_await Until([this] { return mode->IsEndFight(); });
        // Back to normal speed, so the pauses and the clean-up do not run at the speed of the
        // test.
        The<Clock>().timeScale = 1;
        // Must come before the mode is reset, as it reads the verdict and the statistics of both
        // players from it.
        CountResult();

        LogGrowth("Before destroy");
        // The battle goes first, then the pools, and a frame passes before the unloading, so that
        // by then they no longer hold on to assets.
        mode.reset();
        TessaronMode::EmptyPools();
        co_await NextFrame();
        co_await UnloadUnusedAssets()->WaitFinished();
        const float seconds = The<Clock>().Time() - began;
        // The report starts with a minimum of its own, so the first battle sets it. Battles of 40
        // and 30 seconds give 40, then 30, while the maximum stays 40.
        report.minTimeFight = report.countFight == 1 ? seconds : std::min(report.minTimeFight, seconds);
        report.maxTimeFight = std::max(report.maxTimeFight, seconds);
        // Tested after the battle, so at least one is played even for zero iterations, and the
        // division by the count below is never by zero.
        if (--test.iteration <= 0)
            break;

        co_await GameSeconds(1);
        LogGrowth("After destroy and GC");
        LogSizes("After");
        co_await GameSeconds(2 * secondsBetweenBattles);
        if (unseen && report.countFight == 1)
            PrintWhatLives("first");
    }

    const auto battles = static_cast<float>(report.countFight);
    report.averageTimeFight = (The<Clock>().Time() - seriesBegan) / battles;
    report.countAvgWinBuildingP1 /= battles;
    report.countAvgWinBuildingP2 /= battles;
    Console::Info("{}", Json::Parse(ToSmallJson(report)).Write(Json::Layout::Indented));
    if (!unseen)
        co_return;
    // The same 11 seconds that pass before the census of the first battle, so the two can be
    // compared.
    co_await GameSeconds(1 + 2 * secondsBetweenBattles);
    PrintWhatLives("last");
    fmt::print("battles: {} First {} Second {}\n", report.countFight, report.countWinP1, report.countWinP2);
    The<Loop>().Quit();
}

void ResearcherComplexyBattle::Begin(const Test& test) {
    constexpr float intervalOfAStranger = 3;
    ++report.countFight;
    TessaronMode::LayOutLevel(GetNode(), *gridLevel);
    // A copy, because the ships are appended to it. Writing to the shared data would make the
    // fleets grow with each battle.
    TessaronModeData tuning = *data;
    tuning.modePlay = ModePlay::EvE;
    std::ranges::transform(test.player1, std::back_inserter(tuning.shipsPlayer1), &UpgradeData::ToUnit);
    std::ranges::transform(test.player2, std::back_inserter(tuning.shipsPlayer2), &UpgradeData::ToUnit);
    The<Clock>().timeScale = test.speedTime;
    mode = Make<TessaronMode>(GetNode(), std::move(tuning),
                              SeaBattleSetup{.spawnDataPlayer1 = test.spawnData1,
                                             .spawnDataPlayer2 = test.spawnData2,
                                             .stats = {.FightsWin = 10},
                                             .playerExp = playerExp,
                                             .collectStats = true});

    const float stored = CircleComplexyManager::My().SpeedCollectResourceUser();
    // A stored value of practically zero means there is none yet, and 3 is used: 0 gives 3, while
    // 1.4 stays 1.4.
    const float balanced = std::abs(stored) < 0.001f ? intervalOfAStranger : stored;
    mode->player1->CollectorPeople->SetIntevalResource(test.startCollectPeopleP1);
    // The balancer affects only the second player; the first always gets the interval of the test.
    // Both are set before the battle starts.
    mode->player2->CollectorPeople->SetIntevalResource(useBalancer ? balanced : test.startCollectPeopleP2);
    mode->StartBattle();
}

// A draw counts for nobody.
void ResearcherComplexyBattle::CountResult() {
    if (mode->verdict == Verdict::DRAW)
        return;
    const auto &first = mode->player1->StatisticsFight, &second = mode->player2->StatisticsFight;
    // Seen from the first player: 3 captures against 1 give 2. If he loses with 1 against 3 it is
    // -2, which is subtracted below, so the winner's sum rises by 2 in both cases.
    const auto difference = static_cast<float>(first.buildingCaptured - second.buildingCaptured);
    if (mode->verdict == Verdict::WIN) {
        ++report.countWinP1;
        report.countAvgWinBuildingP1 += difference;
    } else {
        ++report.countWinP2;
        report.countAvgWinBuildingP2 -= difference;
    }
    report.speedCollectResourceP1 += first.resourceCollect;
    report.speedCollectResourceP2 += second.resourceCollect;
}

void ResearcherComplexyBattle::LogSizes(std::string_view when) const {
    const MemoryUse now = The<Device>().Memory();
    Console::Info("{} Heap{}", when, Megabytes(now.heapBytes));
    Console::Info("{} Used{}", when, Megabytes(now.usedBytes));
}

void ResearcherComplexyBattle::LogGrowth(std::string_view where) const {
    const MemoryUse now = The<Device>().Memory();
    Console::Info("{} : MemHeap Delta :{}, MemUsed Delta : {}", where,
                  Megabytes(now.heapBytes - marks.heapBytes), Megabytes(now.usedBytes - marks.usedBytes));
}

} // namespace Tessaron
