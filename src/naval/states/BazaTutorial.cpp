#include "naval/states/BazaTutorial.h"

#include "foundation/log/Log.h"
#include "naval/meta/base/BazaUpgrade.h"
#include "screens/tips/Tip.h"
#include "settlement/base/TipPointer.h"

namespace Tessaron {

BazaTutorial::BazaTutorial(const Ref<Node>& pattern, BazaUpgrade& island)
    : page(island), tips(Instantiate(pattern, island.RootScreen())), teaching(StartTask(Teach())) {
    constexpr int emptyPlace = 25;
    const auto plot = island.SlotOf(emptyPlace);
    tips->GetInChildren<TipPointer>(Among::All)->target = plot->Transform;
    // A look at another place has taken the camera there.
    island.onPanelClosed.Add(*this, [=, this] {
        if (!started)
            page->LookTo(*plot);
    });
    island.onUpgradeStart.Add(*this, [this](int, const std::string&) { started = true; });
    island.onUpgradeFinished.Add(*this, [this](int, const std::string&) { finished = true; });
}

Routine BazaTutorial::Teach() {
    page->View().Draggable = false;
    // A locked level or a closed panel has no button to point at: the player chooses again.
    while (!started) {
        co_await ShowUntil("Tip.SelectBuilding", [this] { return started || page->CanBuild(); });
        co_await ShowUntil("Tip.Build", [this] { return !page->CanBuild(); });
    }
    Log::AddEvent("UpgradeBaza", "StartBuild", "0");
    co_await GameSeconds(1.5);
    // The price falls with the time that is left.
    co_await Until([this] { return finished || page->CanBoost(); });
    co_await ShowUntil("Tip.Boost", [this] { return finished; });
    Log::AddEvent("UpgradeBaza", "StartBoost", "0");
    StoreTips::Show("Tip.CompleteBuild");
    page->View().Draggable = true;
}

Routine BazaTutorial::ShowUntil(std::string tip, std::function<bool()> done) {
    if (done())
        co_return;
    StoreTips::Show(tip);
    co_await Until(done);
    StoreTips::Hide(tip);
}

} // namespace Tessaron
