/*
 * Chooses tips for the player from the state of the battle and sends them out as events. `Advise`
 * runs as a task from construction on: it first awaits `Demonstrate`, which lasts until a ship of
 * `First` exists, and then asks `NextTip` every three game seconds.
 */
#include "naval/combat/teaching/FightAdvisor.h"

#include "engine/time/Waits.h"
#include "foundation/log/Log.h"
#include "naval/combat/player/BattlePlayer.h"

namespace Tessaron {

namespace {

bool PlayerHasShips() {
    return !ViewBattlefield::Ships(Side::First).empty();
}

} // namespace

// `task` is the last member declared, so the events, the player and the records of tips exist
// before the routine starts.
FightAdvisor::FightAdvisor(Ref<BattlePlayer> player) : player(std::move(player)), task(StartTask(Advise())) {
    Log::Info("Create fight advisor");
}

Routine FightAdvisor::Advise() {
    constexpr double secondsOfTip = 3;
    co_await Demonstrate();
    for (;;) {
        const std::string tip = NextTip();
        // An empty tip is not recorded, so `lastMsg` still bars the previous tip after a pause.
        if (!tip.empty())
            ++timesShown[lastMsg = tip];
        onTip.Raise(tip);
        co_await GameSeconds(secondsOfTip);
    }
}

Routine FightAdvisor::Demonstrate() {
    constexpr double secondsBeforeDemo = 2, realSecondsOfDemo = 3.5;
    co_await GameSeconds(secondsBeforeDemo);
    onDemoBuildShip.Raise();
    // Checks each frame but repeats the demonstration only after 3.5 real seconds, whatever the
    // speed of the game. These tips are not counted in `timesShown`.
    for (double lastDemo = 0; !PlayerHasShips(); co_await NextFrame())
        if (The<Clock>().RealTime() - lastDemo > realSecondsOfDemo) {
            lastDemo = The<Clock>().RealTime();
            onTip.Raise(lastMsg = tipBuildShip);
            onDemoBuildShip.Raise();
        }
}

int FightAdvisor::TimesShown(const std::string& tip) const {
    const auto found = timesShown.find(tip);
    return found == timesShown.end() ? 0 : found->second;
}

std::string FightAdvisor::NextTip() const {
    const auto isFresh = [this](const char* tip) { return lastMsg != tip && TimesShown(tip) < 2; };
    const float share = player->People->Amount() / player->People->Counter.Max.Get();
    // At 40 of 100 people the share is 0.4, which asks for collection. After that tip only a build
    // tip can follow, once the share exceeds 0.98.
    if (share < 0.5f && isFresh(tipResourceCollection))
        return tipResourceCollection;
    if (const char* build = PlayerHasShips() ? tipBuildMoreShip : tipBuildShip;
        share > 0.98f && isFresh(build))
        return build;
    if (lastMsg != tipResourceCollection && TimesShown(tipCaptureEnemyIsland) == 0)
        return tipCaptureEnemyIsland;
    return {};
}

Routine FightAdvisor::BuildingCapture() {
    // The waits add up, so the reminders come 1 and 26 seconds after the start. Neither uses up
    // the one in `NextTip`.
    for (const double seconds : {1., 25.}) {
        co_await GameSeconds(seconds);
        onTip.Raise(tipCaptureEnemyIsland);
    }
}

} // namespace Tessaron
