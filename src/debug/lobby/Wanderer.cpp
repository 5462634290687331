/*
 * Plays the game unattended as a newcomer would, through two routines that Start sets going side
 * by side. Play takes a step at a time with GoOn, which fights, heeds a hint, closes a window or
 * plays on, while Watch looks on and complains when he is stuck or late. Both report through Fail,
 * which ends the run or, with goesOn, grants some steps of help in which hints are ignored. They
 * share the diary, which StartAgain hands to the next start through Relaunch, so that time and
 * counts add up over the whole run.
 */
#include "debug/lobby/Wanderer.h"

#include "app/user/User.h"
#include "battle/mode/BattleModeBase.h"
#include "battle/mode/scripted/ScriptedPlayer.h"
#include "debug/OrQuit.h"
#include "debug/PlayersOwnSaves.h"
#include "debug/lobby/LobbyPlayer.h"
#include "engine/Relaunch.h"
#include "engine/core/Loop.h"
#include "engine/input/Input.h"
#include "engine/input/PointerRouter.h"
#include "engine/input/ScriptedFinger.h"
#include "engine/ui/controls/Toggle.h"

namespace {

constexpr double secondsBetweenSteps = 1.2, secondsBetweenLooks = 1;
constexpr double mostSecondsAlone = 30, secondsOfALockedGoal = 5;
constexpr double longestFightOfHisOwn = 150;
constexpr float shortestWait = 3, longestWait = 120;
// After a deed that worked, Stray goes on to another draw only where chance gives at most this.
constexpr float shareOfSecondDeeds = 0.3f;
constexpr int mostDraws = 6;
constexpr int triesOfAHint = 5, stepsAfterAFault = 12;
constexpr size_t deedsToRemember = 12;

/// The last names are enough to find it.
std::string EndOf(const std::string& path) {
    constexpr size_t names = 3;
    const auto all = Strings::Split(path, '/');
    // Turns "a/b/c/d" into "b/c/d". The size is compared first because the subtraction is unsigned
    // and would wrap for a shorter path.
    return fmt::format("{}",
                       fmt::join(all | std::views::drop(all.size() > names ? all.size() - names : 0), "/"));
}

} // namespace

void Wanderer::Fields(FieldVisitor& v) {
    v("start", start);
    v("hoursToArrive", hoursToArrive);
    v("goesOn", goesOn);
}

void Wanderer::Start() {
    if (RefusePlayersOwnSaves())
        return;
    // Fail itself writes a console error when it ends the run. Should that come back here,
    // stepsOfHelp is already above zero and the nested call returns at once.
    errors.emplace([this](const Console::Entry& entry) {
        if (entry.IsFailure())
            Fail(entry.text);
    });
    // The cast gives null where the memory holds no diary, as on a first start, and the fresh one
    // stays.
    if (const auto* kept = std::any_cast<Diary>(&The<Relaunch>().memory))
        diary = *kept;
    ++diary.starts;
    const auto add = [this](std::vector<Deed>& list, int share, Routine (Wanderer::*deed)()) {
        list.push_back({share, [this, deed] { return (this->*deed)(); }});
    };
    // Shares are weights, not percentages. The five here add up to 69, so with no others in the
    // list CloseBubbles is drawn 25 times in 69.
    add(deeds, 25, &Wanderer::CloseBubbles);
    add(deeds, 15, &Wanderer::Dawdle);
    add(deeds, 20, &Wanderer::LookAround);
    add(deeds, 5, &Wanderer::TapTwiceFromNowOn);
    add(deeds, 4, &Wanderer::StartAgain);
    add(deedsInBattle, 10, &Wanderer::Dawdle);
    add(deedsInBattle, 10, &Wanderer::FightHisOwnWay);
    add(deedsInBattle, 5, &Wanderer::Surrender);
    add(deedsInBattle, 3, &Wanderer::StartAgain);
    Run(OrQuit(Watch()));
    Run(OrQuit(Play()));
}

CommanderInfo& Wanderer::Me() const {
    return start->GetGame()->User->Profile();
}

int Wanderer::Parts() const {
    int parts = 0;
    for (const auto& stack : Me().PartsShip)
        parts += stack.Count;
    return parts;
}

// The first toggle that is on wins, in the order of EarnedControls; other kinds of control are
// passed over.
std::string Wanderer::OpenPage() const {
    for (const auto& control : EarnedControls())
        if (const auto tab = control.As<Toggle>(); tab && tab->IsOn())
            return "on page " + tab->GetNode().name;
    return "on no page";
}

std::string Wanderer::Time() const {
    // The diary holds the seconds of earlier starts and the clock adds those of this one. 3725 s
    // read as "62:05", since minutes do not roll over into hours.
    const int seconds = static_cast<int>(diary.seconds + The<Clock>().UnscaledTime());
    return fmt::format("{}:{:02}", seconds / 60, seconds % 60);
}

void Wanderer::Tell(const std::string& deed) {
    // Stray compares this count before and after a deed to learn whether it was possible, so a
    // deed must call Tell when it does something and keep silent when it does not.
    ++diary.deeds;
    diary.lastDeeds.push_back(Time() + " " + deed);
    if (diary.lastDeeds.size() > deedsToRemember)
        diary.lastDeeds.pop_front();
    fmt::print("{}\n", diary.lastDeeds.back());
}

void Wanderer::Fail(const std::string& why) {
    // While help lasts, further complaints are swallowed, so one trouble seen by both Watch and
    // Heed counts as a single fault.
    if (stepsOfHelp > 0)
        return;
    stepsOfHelp = stepsAfterAFault;
    ++diary.faults;
    std::vector<std::string> seen, shown;
    for (const auto& hint : Hint::InView())
        seen.push_back(hint.Name());
    for (const auto& tip : LobbyPlayer::ShownTips())
        shown.push_back(tip->tag);
    const auto line = fmt::format(
        "wanderer: {} At {}, start {}, {}. In view: [{}], shown: [{}], locked: [{}]. He: {}.", why, Time(),
        diary.starts, start->GetGame() ? Standing() : "loading", fmt::join(seen, ", "),
        fmt::join(shown, ", "), fmt::join(Locked(), ", "), fmt::join(diary.lastDeeds, "; "));
    fmt::print("{}\n", line);
    if (goesOn)
        return;
    Console::Error("{}", line);
    The<Loop>().Quit();
}

std::vector<std::string> Wanderer::Locked() const {
    std::vector<std::string> names;
    for (const auto& control : EarnedControls())
        if (control->IsLive() && !control->IsInteractable())
            names.push_back(control->GetNode().name);
    return names;
}

Routine Wanderer::Play() {
    // GoOn also runs while the game still loads, so RunningBattle and IsInLobby must cope without
    // a game. HasArrived is asked only once there is one.
    while (!start->GetGame() || !HasArrived()) {
        co_await UnscaledSeconds(secondsBetweenSteps);
        co_await GoOn();
    }
    // Fail has already printed the closing line and asked the loop to quit, so no summary may
    // follow it.
    if (diary.faults > 0 && !goesOn)
        co_return;
    if (!diary.lessons.empty())
        fmt::print("lessons: {}\n", fmt::join(diary.lessons, " "));
    fmt::print("starts: {}, battles: {}\nwanderer: {}\n", diary.starts, diary.battles,
               diary.faults ? fmt::format("{} faults", diary.faults) : "ok");
    The<Loop>().Quit();
}

Routine Wanderer::GoOn() {
    // An open menu stops the battle's time.
    if (RunningBattle())
        co_return co_await (LobbyPlayer::CanLeaveWindow() ? LobbyPlayer::LeaveWindow() : Fight());
    // Only steps in the lobby use up the help; a battle in between leaves the count as it was.
    if (IsInLobby() && stepsOfHelp > 0) {
        --stepsOfHelp;
        co_return co_await PlayOn();
    }
    // The hint may stand on the panel that it has led to.
    const auto hints = IsInLobby() ? Hint::InView() : std::vector<Hint>();
    // Only the first hint is followed, and it goes before closing a window.
    if (!hints.empty()) {
        secondsAlone = 0;
        co_await Heed(hints.front());
    } else if (LobbyPlayer::CanLeaveWindow())
        co_await LobbyPlayer::LeaveWindow();
    else if (IsInLobby() && !NeedsHint())
        co_await PlayOn();
}

Routine Wanderer::Heed(Hint hint) {
    // The standing is part of the key, so the same hint counts as new once he has got somewhere.
    const auto standing = Standing(), now = hint.Name() + " " + standing;
    const bool wasInVain = now == heeded;
    // A new hint takes two steps: the first goes to a deed and sets hasStrayed, the next follows
    // the hint. One heeded in vain is followed again at once, without straying.
    if (!wasInVain && !std::exchange(hasStrayed, true))
        co_return co_await Stray(deeds);
    hasStrayed = false;
    heeded = now;
    tries = wasInVain ? tries + 1 : 1;
    // With 5 tries allowed, the sixth call in a row with the same hint and standing fails without
    // following it.
    if (tries > triesOfAHint)
        co_return Fail(fmt::format("{} asks for what cannot be done.", hint.Name()));
    Tell("follows " + hint.Name());
    co_await Follow(hint);
    // It has led on, even if he goes back to where he stood.
    if (Standing() != standing)
        heeded.clear();
    // Words that ask for nothing are closed once they were read.
    if (tries > 1 && !hint.hand && hint.tip && hint.tip->IsShown() && hint.tip->skip)
        if (const auto cross = ScriptedFinger::Find(Ref<Control>(hint.tip->skip)))
            co_await ScriptedFinger::Click(cross->pixel);
}

// What he draws may be impossible now, and then he draws again.
Routine Wanderer::Stray(std::vector<Deed> choice) {
    int all = 0;
    for (const auto& deed : choice)
        all += deed.share;
    const auto wasFighting = bool(RunningBattle());
    // Ends early when a battle begins or ends, because the deeds in hand were chosen for the other
    // situation.
    for (int draws = 0; draws < mostDraws && bool(RunningBattle()) == wasFighting; ++draws) {
        const int before = diary.deeds;
        int lot = chance.Range(0, all);
        // The lot is captured by reference, so each share is taken off what the last one left.
        // With shares 10, 10, 5 and 3, a lot of 12 falls to 2 and then to -8, which picks the
        // second deed.
        const auto deed =
            std::ranges::find_if(choice, [&](const Deed& each) { return (lot -= each.share) < 0; });
        co_await deed->act();
        co_await UnscaledSeconds(secondsBetweenSteps);
        if (diary.deeds > before && chance.Value() > shareOfSecondDeeds)
            co_return;
    }
}

Routine Wanderer::Fight() {
    // Counted and told before straying, so that a StartAgain among the deeds carries this battle
    // over in the diary.
    ++diary.battles;
    Tell("fights");
    co_await Stray(deedsInBattle);
    const auto fighter = MakeFighter(true);
    // Asked anew, since a deed such as Surrender may have ended the battle.
    if (const auto battle = RunningBattle())
        co_await fighter->Play(battle);
}

Routine Wanderer::Watch() {
    // Seconds for which each hint, by name, has been seen pointing at something locked. An entry
    // goes only when the hint is in view with an open goal.
    std::map<std::string, double> lockedGoals;
    std::string page;
    while (true) {
        co_await UnscaledSeconds(secondsBetweenLooks);
        // Counts the time of all starts together: 6 hours are 21600 s.
        if (diary.seconds + The<Clock>().UnscaledTime() > hoursToArrive * 3600)
            Fail("He has not arrived in time.");
        if (!start->GetGame() || !IsInLobby())
            continue;
        const auto hints = Hint::InView();
        // Who has just turned to a page looks at that.
        if (!hints.empty() || !NeedsHint() || std::exchange(page, OpenPage()) != OpenPage())
            secondsAlone = 0;
        else if (!LobbyPlayer::CanLeaveWindow())
            secondsAlone += secondsBetweenLooks;
        if (secondsAlone > mostSecondsAlone)
            Fail(fmt::format("Nothing has told him how to go on for {} s.", mostSecondsAlone));
        for (const auto& hint : hints)
            if (const auto goal = hint.LockedGoal(); goal.empty())
                lockedGoals.erase(hint.Name());
            else if ((lockedGoals[hint.Name()] += secondsBetweenLooks) > secondsOfALockedGoal)
                Fail(fmt::format("{} points at {}, which is locked.", hint.Name(), EndOf(goal)));
    }
}

Routine Wanderer::CloseBubbles() {
    for (const auto& hint : Hint::InView())
        if (hint.tip && hint.tip->skip)
            if (const auto cross = ScriptedFinger::Find(Ref<Control>(hint.tip->skip))) {
                Tell("closes " + hint.Name());
                co_await ScriptedFinger::Click(cross->pixel);
            }
}

// Watch goes on looking meanwhile, but a hint that stays in view keeps secondsAlone at zero, so a
// long wait beside one is no fault.
Routine Wanderer::Dawdle() {
    const float seconds = chance.Range(shortestWait, longestWait);
    Tell(fmt::format("waits for {:.0f} s", seconds));
    co_await UnscaledSeconds(seconds);
}

Routine Wanderer::LookAround() {
    for (int taps = chance.Range(1, 5); taps > 0; --taps) {
        co_await antics->TapControl();
        // One call may tell several deeds; Stray only asks whether the count has grown.
        Tell("taps " + EndOf(antics->aim));
        co_await UnscaledSeconds(chance.Range(0.5f, 6.f));
    }
}

Routine Wanderer::TapTwiceFromNowOn() {
    // Drawn a second time it tells nothing, so Stray draws again, and the listener is not added
    // twice.
    if (std::exchange(tapsTwice, true))
        co_return;
    Tell("taps everything twice from now on");
    The<PointerRouter>().onAnyDown.Add(*this, [this](const PointerEvent& press) {
        // The second tap is a press as well; without the flag it would call forth a third, and so
        // on without end.
        if (!isSecondTap)
            Run(TapAgain(press.position));
    });
}

Routine Wanderer::TapAgain(Vec2 pixel) {
    co_await UnscaledSeconds(chance.Range(0.08f, 0.5f));
    // The first may have become a drag, or another may have begun.
    if (!The<Input>().IsIdle())
        co_return;
    isSecondTap = true;
    co_await ScriptedFinger::Click(pixel);
    isSecondTap = false;
}

Routine Wanderer::StartAgain() {
    Tell("quits and starts again");
    // Moved into the diary before the copy below is made, or the next start would lose the time of
    // this one.
    diary.seconds += The<Clock>().UnscaledTime();
    auto& relaunch = The<Relaunch>();
    relaunch.wish = chance.Value() < 0.5f ? Relaunch::Wish::Orderly : Relaunch::Wish::Abrupt;
    relaunch.memory = diary;
    The<Loop>().Quit();
    // Never ends, so that neither Stray nor Play takes another step while the loop winds down.
    co_await Until([] { return false; });
}

Routine Wanderer::FightHisOwnWay() {
    Tell("fights his own way");
    const auto fighter = MakeFighter(false);
    // Started as a task and not awaited, so that the time limit below can end the wait. It is
    // declared after the fighter and so goes out of scope before him.
    const auto fight = StartTask(Attempt(fighter->Play(RunningBattle())));
    // A lesson would wait for him for ever.
    const double end = The<Clock>().UnscaledTime() + longestFightOfHisOwn;
    co_await Until([&] { return fight->Finished() || The<Clock>().UnscaledTime() > end; });
}

Routine Wanderer::Surrender() {
    co_await UnscaledSeconds(chance.Range(0.f, 30.f));
    // The battle may have ended during the wait of up to 30 s. Returning without Tell marks the
    // deed as impossible.
    if (!ScriptedFinger::CanPress("OpenMenu"))
        co_return;
    Tell("surrenders");
    co_await LobbyPlayer::PressAny({"OpenMenu"});
    co_await UnscaledSeconds(1);
    co_await LobbyPlayer::PressAny({"Surrender"});
}
