#include "progression/upgrades/UpgradeTutorial.h"

#include "foundation/log/Log.h"
#include "screens/tips/Tip.h"

Routine UpgradeTutorial::Teach() {
    const auto lacksAtMost = [this](int parts) {
        return [this, parts] { return goals.partsMissing() <= parts || goals.rankIsBought(); };
    };
    onBegun.Raise();
    co_await ShowUntil("Tip.UsePartShip", lacksAtMost(1));
    co_await ShowUntil("Tip.MorePartShip", lacksAtMost(0));

    Log::AddEvent("UpgradeShip", "CanSetupDetail", "0");
    while (!goals.rankIsBought()) {
        co_await ShowUntil("Tip.CanEnterLeaderboad",
                           [this] { return goals.canPay() || goals.rankIsBought(); });
        co_await ShowUntil("Tip.SetupDetailToShip",
                           [this] { return !goals.canPay() || goals.rankIsBought(); });
    }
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
