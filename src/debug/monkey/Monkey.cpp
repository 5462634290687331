/*
 * Runs a random player over several starts of the game and reports at the end. `Start` takes the
 * diary from the previous start or picks a player, then runs `Watch` and `Play` side by side.
 * `Play` romps until the next start is due and hands the diary on through `Relaunch`; when too
 * little time is left for another start, it fights one last battle, prints the result and quits.
 * Subclasses supply the battle, the fighter and the way to them.
 */
#include "debug/monkey/Monkey.h"

#include "app/config/Preferences.h"
#include "app/social/CreateSocialPlatform.h"
#include "app/user/User.h"
#include "battle/mode/BattleModeBase.h"
#include "battle/mode/scripted/ScriptedPlayer.h"
#include "debug/OrQuit.h"
#include "debug/PlayersOwnSaves.h"
#include "debug/lobby/LobbyPlayer.h"
#include "debug/monkey/Antics.h"
#include "debug/monkey/CoveredControls.h"
#include "debug/monkey/Interruptions.h"
#include "debug/tester/TestPlayer.h"
#include "engine/Relaunch.h"
#include "engine/core/Loop.h"
#include "engine/input/Input.h"
#include "engine/input/ScriptedFinger.h"
#include "engine/input/Watchdog.h"
#include "engine/paint/TextFaults.h"
#include "foundation/log/Log.h"
#include "platform/Console.h"

namespace {

// Kept back from the whole run for `FightOnceMore`, whose three stages at 300 s of patience come
// to the same 900 s.
constexpr double secondsForTheLastBattle = 900;
constexpr double patienceAtTheEnd = 300;
constexpr double secondsBetweenLooks = 0.5;
/// Without them a monkey would hardly get out of the first lobby.
constexpr float shareOfSensibleSteps = 0.05f;
constexpr float shareOfShortBattles = 0.9f;

} // namespace

void Monkey::Fields(FieldVisitor& v) {
    v("start", start);
    v("players", players);
    v("secondsBetweenStarts", secondsBetweenStarts);
}

void Monkey::Start() {
    if (RefusePlayersOwnSaves())
        return;
    // The pointer form of the cast gives null where nothing, or something else, was left in
    // memory, which marks the first start. Later starts must not pick a player again, or they
    // would overwrite the save being played.
    if (const auto* kept = std::any_cast<Diary>(&The<Relaunch>().memory))
        diary = *kept;
    else
        BeginAsSomebody();
    ++diary.starts;
    The<Log>().onShowScreen.Add(*this, [this](const std::string& screen) { diary.screens.insert(screen); });
    Run(OrQuit(Watch()));
    Run(OrQuit(Play()));
}

void Monkey::BeginAsSomebody() {
    const auto& name = chance.Pick(players);
    // An empty name in the list stands for a new player, for whom no save is stored.
    fmt::print("player: {}\n", name.empty() ? "new" : name);
    if (name.empty())
        return;
    // The first local sign-in makes the id of this device.
    CreateSocialPlatform("", "", TypeAuthorization::None);
    TestPlayer::Named(name).Store(StoredUserID(), "Monkey");
}

Routine Monkey::Play() {
    // With 3600 s left, the romping may last until 2700. Without a limit the end is infinite, so a
    // new start comes first each time and the report is never reached.
    const double end = The<Relaunch>().secondsLeft.value_or(INFINITY) - secondsForTheLastBattle;
    // Drawn from 1 s up to twice the setting, so starts come at that interval on average but at no
    // regular moment.
    const double nextStart = chance.Range(1.f, 2 * secondsBetweenStarts);
    co_await Romp(std::min(end, nextStart));
    if (nextStart < end)
        co_return StartAgain();

    co_await FightOnceMore();
    fmt::print("screens: {}\nstarts: {}, battles: {}\n", fmt::join(diary.screens, " "), diary.starts,
               diary.battles);
    fmt::print("monkey: {}\n", diary.complaints.empty() ? "ok" : "failed");
    The<Loop>().Quit();
}

Routine Monkey::Romp(double untilUnscaled) {
    const auto antics = Make<Antics>();
    // The task is not used again, but holding it keeps it going until the romp is over.
    const auto umpire = StartTask(CutBattlesShort());
    while (!The<Clock>().Reached(Clock::Kind::Unscaled, untilUnscaled)) {
        if (chance.Value() < shareOfSensibleSteps) {
            // It is broken off wherever it has got to.
            const auto step = StartTask(Attempt(StepTowardsBattle()));
            co_await UnscaledSeconds(chance.Range(0.5f, 6.f));
        }
        co_await antics->Any();
    }
}

// Left to itself a monkey would spend most of its time losing.
Routine Monkey::CutBattlesShort() {
    static constexpr std::array verdicts{Verdict::WIN, Verdict::WIN, Verdict::WIN, Verdict::FAIL,
                                         Verdict::DRAW};
    while (true) {
        co_await Until([this] { return static_cast<bool>(RunningBattle()); });
        const auto battle = RunningBattle();
        ++diary.battles;
        if (chance.Value() < shareOfShortBattles) {
            co_await GameSeconds(chance.Range(0.f, 25.f));
            // A verdict is not given while the game's time stands still, so a paused battle goes
            // on first.
            co_await Until([] { return The<Clock>().timeScale > 0; });
            // The battle may have ended by itself during the waits, or another may have taken its
            // place.
            if (battle && RunningBattle() == battle)
                battle->Decide(chance.Pick(verdicts));
        }
        // Without this the loop would meet the same battle again and count it twice.
        co_await Until([this] { return !RunningBattle(); });
    }
}

void Monkey::StartAgain() {
    if (chance.Value() < 0.5f) {
        const auto languages = The<Localization>().Languages();
        Preferences::ChooseLanguage(chance.Pick(languages));
    }
    auto& relaunch = The<Relaunch>();
    relaunch.wish = chance.Value() < 0.5f ? Relaunch::Wish::Orderly : Relaunch::Wish::Abrupt;
    Console::Info("The monkey starts the game again: {}.", EnumName(relaunch.wish));
    // The diary is copied, so this has to come after the last entry and before the loop quits.
    relaunch.memory = diary;
    The<Loop>().Quit();
}

Routine Monkey::FightOnceMore() {
    const auto watchdog = Make<Watchdog>(patienceAtTheEnd);
    // Closes windows alongside everything below, for as long as this routine runs.
    const auto doorman = StartTask(LeaveWindows());
    const auto fighter = MakeFighter();
    watchdog->Feed("the battle that the monkey has left");
    co_await fighter->Play(RunningBattle());
    watchdog->Feed("the way into one more battle");
    // Windows are the doorman's: two taps on one cross would press what lies below it.
    while (co_await UnscaledSeconds(secondsBetweenLooks), !RunningBattle())
        if (!LobbyPlayer::CanLeaveWindow())
            co_await Attempt(HeadForBattle());
    watchdog->Feed("the last battle and the way back");
    co_await fighter->Play(RunningBattle());
    co_await Until([this] { return IsInLobby(); });
}

Routine Monkey::StepTowardsBattle() {
    // An open window is in the way of the lobby's buttons, so closing it is the step to take
    // first.
    return LobbyPlayer::CanLeaveWindow() ? LobbyPlayer::LeaveWindow() : HeadForBattle();
}

Routine Monkey::LeaveWindows() {
    while (true) {
        co_await UnscaledSeconds(secondsBetweenLooks);
        // Waits for a free hand, so that its tap does not fall into the middle of a drag or tap by
        // the fighter.
        if (The<Input>().IsIdle() && !The<Input>().ButtonHeld())
            co_await LobbyPlayer::LeaveWindow();
    }
}

Routine Monkey::Watch() {
    CoveredControls covered;
    Interruptions interruptions;
    while (true) {
        co_await UnscaledSeconds(secondsBetweenLooks);
        for (const auto& fault : TextFaults())
            Complain(fmt::format("In {}, {}", The<Localization>().Language(), fault));
        for (const auto& fault : covered.Look())
            Complain(fault + '.');
        for (const auto& fault : interruptions.Look())
            Complain(fault + '.');
        // There may be no game or no user yet, and `CheckAmounts` uses both without asking.
        if (start->GetGame() && start->GetGame()->User)
            CheckAmounts();
    }
}

void Monkey::CheckAmounts() {
    const auto& me = start->GetGame()->User->Profile();
    CheckAmount("gold", me.MoneyPoint);
    CheckAmount("flags", me.Experience);
    for (const auto& stack : me.PartsShip)
        CheckAmount(stack.ID, stack.Count);
}

void Monkey::CheckAmount(std::string_view what, int amount) {
    // Nothing at all is a fair amount; only a debt is a fault.
    if (amount < 0)
        Complain(fmt::format("The player has less than no {}.", what));
}

void Monkey::Complain(const std::string& complaint) {
    if (!diary.complaints.contains(complaint))
        Console::Error("{}", complaint);
}
