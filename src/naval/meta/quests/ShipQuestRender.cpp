/*
 * Puts the panel of a ship quest into a UI site, opens it while its board is in view, and takes it
 * away once its chest is clicked. Two endless routines drive it: one keeps a panel in the site,
 * the other polls each frame for a quest to open. `status` and the `opening` task tie the steps
 * together: the polling opens only a hidden panel, and both a new opening and a closing first drop
 * the opening that is still under way.
 */
#include "naval/meta/quests/ShipQuestRender.h"

#include "app/sites/UiSiteManager.h"
#include "app/store/ITessaronStore.h"
#include "naval/meta/quests/Quest.h"
#include "naval/meta/quests/ViewerScreen.h"
#include "player/GameData.h"
#include "player/ShipKind.h"

namespace Tessaron {

COMPONENT(ShipQuestSettigs, slot1, slot2, slot3, counter, openChest, AnchorID)

namespace {

Ref<UISite> QuestSite(const std::string& tag) {
    const auto manager = The<GameData>().Objects.Get<UiSiteManager>();
    return manager ? manager->GetSite(tag) : nullptr;
}

} // namespace

ShipQuestRender::ShipQuestRender(const Ref<Node>& pattern) : ScreenOf(pattern, "Canvas") {
    Hide();
    The<GameData>().Objects.Registry(*this);
}

Routine ShipQuestRender::Create() {
    auto& game = The<GameData>();
    for (;;) {
        co_await GameSeconds(1);
        // Registering the panel below is what ends further attempts: the next round finds it here,
        // and another one is made only after it has left the registry.
        if (game.Objects.Get<ShipQuestRender>() || !game.Store() || !game.Server)
            continue;
        const auto pattern = game.Store()->Screen(nameScreen);
        const auto site = QuestSite(placementTag);
        if (!pattern || !site)
            continue;
        const Ref<Node> panel = game.Objects.Registry(Make<ShipQuestRender>(pattern))->Root();
        co_await UiSiteManager::SetupElement(site, panel);
        if (panel)
            panel->SetOffset(Math::zero);
    }
}

Routine ShipQuestRender::Open() {
    for (;;) {
        const auto quest = The<GameData>().Objects.Get<Quest>();
        if (quest && root && status == ScreenState::Hidden && ViewerScreen::See("leaderboad"))
            Open(quest->state.state, [this] { CloseThenDestroy(); });
        co_await NextFrame();
    }
}

void ShipQuestRender::Open(const ShipQuest& quest, Callback onChest, Callback onOpened) {
    opening.reset();
    if (!root) {
        status = ScreenState::Hidden;
        return onOpened ? onOpened() : void();
    }
    Show();
    status = ScreenState::Opening;
    settings->openChest->GetNode().SetActive(false);
    settings->openChest->onClick.Replace(*this, [this, onChest = std::move(onChest)] {
        onOpenChest.Raise();
        if (onChest)
            onChest();
    });

    for (const auto& [slot, kind] :
         {std::pair(settings->slot1, quest.ship1), std::pair(settings->slot2, quest.ship2),
          std::pair(settings->slot3, quest.ship3)}) {
        const auto* ship = ShipKind::Find(kind);
        // An unknown ship kind ends the opening here. `Screen::Open` and `onOpened` are not
        // reached, and `status` stays `Opening`, which also keeps the polling from trying again in
        // the next frame.
        if (!ship)
            return;
        slot->sprite = ship->portrait;
    }
    // With 3 of 3 the chest button appears and the clip "Done" follows; with 2 of 3 the button
    // stays hidden.
    const bool isComplete = quest.countDone == quest.countMax;
    settings->counter->AddValue(quest.countDone, quest.countMax, false);
    settings->openChest->GetNode().SetActive(isComplete);
    Screen::Open();
    opening = StartTask(Opening(isComplete, std::move(onOpened)));
}

Routine ShipQuestRender::Opening(bool isComplete, Callback onOpened) {
    if (root && co_await Opened() && isComplete) {
        Trigger("Done");
        co_await Anim().Reported("done");
    }
    // The panel may have gone during the waits above, so `root` is asked again before the state is
    // set.
    status = root ? ScreenState::Shown : ScreenState::Hidden;
    if (onOpened)
        onOpened();
}

void ShipQuestRender::Close(Callback onClosed) {
    opening.reset();
    status = ScreenState::Closing;
    Launch(Closing(std::move(onClosed)));
}

Routine ShipQuestRender::Closing(Callback onClosed) {
    // The clips of a panel that is hidden already would never report.
    if (root && root->ActiveInHierarchy()) {
        Screen::Close();
        co_await Closed();
    }
    if (root)
        Hide();
    status = ScreenState::Hidden;
    if (onClosed)
        onClosed();
}

void ShipQuestRender::CloseThenDestroy() {
    // `Closing` runs this callback last, when the closing clip has ended and `status` is `Hidden`.
    Close([this] { Destroy(); });
}

void ShipQuestRender::Destroy() {
    if (root)
        UiSiteManager::RemoveElement(QuestSite(settings->AnchorID), root);
    Screen::Destroy();
    The<GameData>().Objects.Unregistry(*this);
}

} // namespace Tessaron
