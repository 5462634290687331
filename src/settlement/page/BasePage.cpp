/*
 * Joins the settlement, its walls and the server's record of running builds into one page. The
 * constructor finds the scene's managers, makes the walls from the player's save, then the link on
 * top of them, and restarts what the record lists. The member order matters, since link takes
 * walls by reference.
 */
#include "settlement/page/BasePage.h"

#include "player/local/FakeServerAPI.h"
#include "settlement/base/CameraBaseSwipe.h"
#include "settlement/page/SettlementTutorialManager.h"
#include "settlement/walls/ColonyUpgrade.h"
#include "settlement/walls/SlotWallRender.h"

BasePage::BasePage(const Ref<Node>& root, const ColonyUpgradeData& data, const OrvikColonyData& colonyData,
                   Ref<IServerAPI> answering, std::shared_ptr<CommanderInfo> record, bool ads)
    : server(std::move(answering)), player(std::move(record)),
      settlement(root->GetInChildren<SettlementManager>()),
      tutorial(root->GetInChildren<SettlementTutorialManager>()),
      walls(
          Make<ColonyUpgrade>(root, ColonyUpgrade::SpawnDataOf(player->Baza), data, colonyData, player, ads)),
      link(Make<BaseServerLink>(*walls, server, player)) {
    // The tutorial reaches the walls through this field as well, so it has to be set before its
    // Start subscribes to them.
    settlement->wallsUpgrade = walls;
    for (const auto& build : link->RunningBuilds()) {
        walls->SelectWall(build.place, build.id);
        walls->RunUpgrade(build);
    }
}

SettlementManager::Player BasePage::Player() const {
    return {player, server.As<FakeServerAPI>()};
}

void BasePage::Update() {
    walls->UpdateGachaButtons();
    walls->UpdateOffer();
    walls->ClearTheView();
}

bool BasePage::IsShown() const {
    return walls->RootScreen()->ActiveSelf();
}

void BasePage::Show() {
    walls->RootScreen()->SetActive(true);
    walls->Mute(true);
    walls->View()->GetNode().SetActive(true);
    walls->Activate();
    settlement->Show();
}

void BasePage::Hide() {
    walls->Mute(false);
    walls->View()->GetNode().SetActive(false);
    walls->Deactivate();
    walls->RootScreen()->SetActive(false);
    settlement->Hide();
}

void BasePage::ResumeBuilds() {
    const auto running = link->RunningBuilds();
    // A slot that still builds but is absent from the record was completed meanwhile. The state
    // passed here leaves timeLeft at 0, which counts as overdue, so the build ends.
    for (const auto& slot : walls->Slots())
        if (slot->IsUpgrading() && !FindBy(running, &UpgradeState::place, slot->PlaceNum))
            walls->RunUpgrade({slot->PlaceNum, slot->Upgradestate->id});
    for (const auto& build : running)
        walls->RunUpgrade(build);
}

void BasePage::StartTutorial() {
    tutorial->StartStage(settlement->State->stageTutorialComplete);
}
