#include "progression/upgrades/UpgradeTutorial.h"

#include "foundation/log/Log.h"
#include "screens/tips/Tip.h"

UpgradeTutorial::UpgradeTutorial(Event<const std::string&>& onUsePart, Goals goals)
    : goals(std::move(goals)), task(StartTask(Teach())) {
    onUsePart.Add(*this, [this](const std::string&) { usedPart = true; });
}

Routine UpgradeTutorial::Teach() {
    const auto filled = [this] { return goals.slotIsFull() || goals.rankIsBought(); };
    onBegun.Raise();
    co_await ShowUntil("Tip.UsePartShip", [this, filled] { return usedPart || filled(); });
    co_await ShowUntil("Tip.MorePartShip", filled);

    Log::AddEvent("UpgradeShip", "CanSetupDetail", "0");
    co_await ShowUntil("Tip.SetupDetailToShip", goals.rankIsBought);
    Log::AddEvent("UpgradeShip", "SetupedDetailToShip", "0");
    onRankBought.Raise();

    StoreTips::Show("Tip.UpgradedShip");
    co_await GameSeconds(3);
    StoreTips::Hide("Tip.UpgradedShip");
    StoreTips::Show("Tip.CanEnterLeaderboad");
    onFinished.Raise();
}

Routine UpgradeTutorial::ShowUntil(std::string tip, std::function<bool()> reached) {
    if (reached())
        co_return;
    StoreTips::Show(tip);
    co_await Until(reached);
    StoreTips::Hide(tip);
}
