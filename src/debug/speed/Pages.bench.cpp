#include "battle/mode/BattleTroopsMode.h"
#include "debug/battle/ScriptedCommander.h"
#include "engine/models/Models.h"
#include "engine/text/GlyphFields.h"
#include "naval/debug/combat/ScriptedCaptain.h"
#include "platform/time/SystemTime.h"
#include "testing/LobbyGame.h"
#include "testing/NavalGame.h"
#include "testing/TimedPictures.h"

#include <fstream>

namespace {

constexpr double frameSeconds = 1.0 / 60;
/// By then both sides of a battle have filled their lanes.
constexpr double secondsIntoABattle = 40;

/// The game of a player who has reached the last and largest map.
struct LateGame : LobbyGame {
    LateGame() : LobbyGame(OnTheLastMap) { Restart(); }

    static void OnTheLastMap(CommanderInfo& me) {
        Seasoned(me);
        me.CurrentLevelHexmap = 6;
        me.TotalArmySize = 150;
    }

    /// Starts it as the program does, and stops before the first frame.
    void LaunchInWindow() {
        The<GlyphFields>().WorkAhead();
        TimedPictures::OpenWindow();
        The<Models>().BuildAll();
        Launch();
    }

    /// Presses the fight button, and has the pointer play the battle from then on.
    Ref<StateOrvikBattle> BeginBattle() {
        const auto battle = [this] { return GetGame()->StateControllerGame.State().As<StateOrvikBattle>(); };
        Press("Fight");
        if (!Until([&] { return battle() && battle()->IsFighting(); }, 20))
            throw std::runtime_error("no battle began");
        commander = Make<ScriptedCommander>(ScriptedCommander::Habits{});
        ::Launch(commander->Play(battle()->Battle()));
        return battle();
    }

    Owned<ScriptedCommander> commander;
};

void LobbyPage(benchmark::State& state, const char* tab) {
    LateGame game;
    game.LaunchInWindow();
    game.FinishLoading();
    // As it mostly is, without the king's words.
    tab == std::string_view("Base") ? game.EnterVillage() : game.Press(tab);
    game.Seconds(30);
    game.step = frameSeconds;
    TimedPictures::Time(state, game);
}

void BattlePage(benchmark::State& state, const char* battlefield) {
    LateGame game;
    game.LaunchInWindow();
    game.FinishLoading();
    game.Map().battlefield = battlefield;
    const auto battle = game.BeginBattle();
    game.Seconds(secondsIntoABattle);
    game.step = frameSeconds;
    TimedPictures::Time(state, game);
    if (!battle->IsFighting())
        state.SkipWithError("the battle was over");
}

void SeaBattlePage(benchmark::State& state) {
    NavalGame game;
    TimedPictures::OpenWindow();
    game.Enter();
    game.Press("Fight");
    const auto captain = Make<Tessaron::ScriptedCaptain>(Tessaron::ScriptedCaptain::Habits{});
    Launch(captain->Play(game.AwaitBattle()));
    game.Seconds(secondsIntoABattle);
    game.step = frameSeconds;
    TimedPictures::Time(state, game);
    if (!game.StateIfIn<Tessaron::StateBattle>()->IsFighting())
        state.SkipWithError("the battle was over");
}

/// A start waits for seconds, and for the next frame after each of its steps. One whose frames cost nothing
/// tells how long that takes. The other goes by the clock on the wall and is paced as the program is, so a
/// slow frame in the middle of a wait adds nothing.
void SecondStartToTheMap(benchmark::State& state) {
    // For reading the tip, while the lobby comes to view, and for the climb on the leaderboard.
    constexpr double timedWaits = 2 + (0.5 + 0.1 + 0.5 + 0.1 + 0.5) + (1.5 + 0.2);
    LateGame game;
    const auto isPlayable = [&] { return game.IsIn<StateOrvikLobby>() && !game.Lobby().IsLoading(); };
    game.step = frameSeconds;
    game.Launch();
    while (!isPlayable())
        game.Frames();
    const double allWaits = The<Clock>().Now(Clock::Kind::Unscaled);

    game.Restart();
    The<Clock>().longestStep = Clock().longestStep;
    for (auto _ : state) {
        const double start = SystemTime::SteadySeconds();
        game.LaunchInWindow();
        for (double lastFrameAt = SystemTime::SteadySeconds(); !isPlayable();) {
            SystemTime::Sleep(lastFrameAt + frameSeconds - SystemTime::SteadySeconds());
            const double before = std::exchange(lastFrameAt, SystemTime::SteadySeconds());
            game.step = lastFrameAt - before;
            game.Frames();
            TimedPictures::Draw();
        }
        state.counters["secondsOfTimedWaits"] = timedWaits;
        state.counters["secondsOfSteps"] = allWaits - timedWaits;
        state.counters["secondsMore"] = SystemTime::SteadySeconds() - start - allWaits;
    }
}

/// One of the system's figures on this process.
double Megabytes(const std::string& key) {
    std::ifstream status("/proc/self/status");
    for (std::string word; status >> word;)
        if (double kilobytes = 0; word == key && status >> kilobytes)
            return kilobytes / 1024;
    throw std::runtime_error("the system does not tell " + key);
}

/// Counts the whole process, so it must run alone. Every battle is played for a while and then given up,
/// and only now and then a frame is drawn.
void MemoryAfterFiftyBattles(benchmark::State& state) {
    constexpr int framesToAPicture = 40;
    LateGame game;
    game.LaunchInWindow();
    The<Loop>().On(Phase::Draw).Add(game, [] {
        if (The<Clock>().Frame() % framesToAPicture == 0)
            TimedPictures::Draw();
    });
    game.FinishLoading();
    int battles = 0;
    for (auto _ : state) {
        const auto battle = game.BeginBattle();
        game.Seconds(20);
        battle->EndBattleWith(Verdict::CAPITULATION);
        The<Clock>().SetUtc(The<Clock>().UtcNow() + TimeSpan::FromMinutes(1));
        game.Return();
        game.FinishLoading();
        for (const char* tab : {"Troops", "Base", "Map"}) {
            game.Press(tab);
            game.Frames(framesToAPicture);
        }
        state.counters[++battles <= 3 ? "megabytesAfter3" : "megabytesAfter50"] = Megabytes("VmRSS:");
    }
    state.counters["megabytesAtMost"] = Megabytes("VmHWM:");
}

BENCHMARK_CAPTURE(LobbyPage, map, "Map")->Apply(TimedPictures::ForTwoSeconds);
BENCHMARK_CAPTURE(LobbyPage, village, "Base")->Apply(TimedPictures::ForTwoSeconds);
BENCHMARK_CAPTURE(LobbyPage, troops, "Troops")->Apply(TimedPictures::ForTwoSeconds);
BENCHMARK_CAPTURE(BattlePage, meadow, "battlefield")->Apply(TimedPictures::ForTwoSeconds);
// Of all lands its trees have the most triangles.
BENCHMARK_CAPTURE(BattlePage, desert, "battlefield/desert")->Apply(TimedPictures::ForTwoSeconds);
BENCHMARK(SeaBattlePage)->Apply(TimedPictures::ForTwoSeconds);
BENCHMARK(SecondStartToTheMap)->Iterations(1)->Unit(benchmark::kSecond);
BENCHMARK(MemoryAfterFiftyBattles)->Iterations(50)->Unit(benchmark::kSecond);

} // namespace
