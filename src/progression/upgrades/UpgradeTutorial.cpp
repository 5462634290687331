/*
 * Runs the lesson as one routine that waits for goals rather than for presses. `ShowUntil` shows a
 * tip until its goal is reached, and the events tell the owner how far the player has come.
 */
#include "progression/upgrades/UpgradeTutorial.h"

#include "foundation/log/Log.h"
#include "screens/tips/Tip.h"
#include "screens/turns/Speak.h"

namespace {
constexpr double secondsOfPraise = 3;
} // namespace

Routine UpgradeTutorial::Teach() {
    const Turn turn(Page::Troops, Turn::Manner::Patient);
    // A bought rank also counts as reached, or the lesson would wait for parts that are no longer
    // needed.
    const auto lacksAtMost = [this](int parts) {
        return [this, parts] { return goals.partsMissing() <= parts || goals.rankIsBought(); };
    };
    onBegun.Raise();
    co_await ShowUntil(turn, "Tip.UsePartShip", lacksAtMost(1));
    co_await ShowUntil(turn, "Tip.MorePartShip", lacksAtMost(0));

    Log::AddEvent("UpgradeShip", "CanSetupDetail", "0");
    // Gold can be spent elsewhere before the rank is bought. Then `canPay` turns false, the second
    // tip ends and the loop goes back to the first.
    while (!goals.rankIsBought()) {
        co_await ShowUntil(turn, "Tip.CanEnterLeaderboad",
                           [this] { return goals.canPay() || goals.rankIsBought(); });
        co_await ShowUntil(turn, "Tip.SetupDetailToShip",
                           [this] { return !goals.canPay() || goals.rankIsBought(); });
    }
    Log::AddEvent("UpgradeShip", "SetupedDetailToShip", "0");
    onRankBought.Raise();

    const double end = The<Clock>().Time() + secondsOfPraise;
    co_await ShowUntil(turn, "Tip.UpgradedShip", [end] { return The<Clock>().Time() >= end; });
    onFinished.Raise();
    co_await SpeakIn(turn, StoreTips::Find("Tip.CanEnterLeaderboad"));
}

Routine UpgradeTutorial::ShowUntil(Ref<const Turn> turn, std::string tip, std::function<bool()> reached) {
    if (reached())
        co_return;
    // The speech is started and not awaited, so that the goal alone decides when the tip goes.
    const Task speaking = StartTask(SpeakIn(turn, StoreTips::Find(tip)));
    co_await Until(reached);
    StoreTips::Hide(tip);
}
