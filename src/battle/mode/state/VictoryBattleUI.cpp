/*
 * Fills the window of totals and passes on what its animation reports. Open sets the texts and,
 * for a win, the source of flags; the report "opened" then lets the flags out and raises onOpened.
 */
#include "battle/mode/state/VictoryBattleUI.h"

#include "foundation/log/Log.h"

COMPONENT(VictoryRenderSettings, positionsUp, position, namePlayerWon, addedScore, ok, closeDurationSec,
          captionResultBattle, sourceResource, housesLost, timeUp)

VictoryBattleUI::VictoryBattleUI(const Ref<Node>& pattern) : ScreenOf(pattern, "Canvas") {
    Anim().onEvent.Add(*this, [this](const std::string& report) { OnReport(report); });
}

void VictoryBattleUI::Open(bool win, int upPos, const std::string& name, int pos, int addedScore) {
    if (win) {
        source = Make<ChestCoins>(settings->addedScore->GetNode(), settings->sourceResource, "flags");
        source->onSpawn.Add(*this, [this](ResourceRender2D& flag) { onSpawnedResource.Raise(flag); });
        // The caller passes the place plus one, so a 7th place comes in as 8 and is shown as 7.
        settings->position->AddValue(pos - 1);
        settings->addedScore->AddValue(addedScore);
        settings->positionsUp->AddValue(upPos);
    }
    settings->namePlayerWon->AddValue(name);
    if (settings->positionsUp)
        settings->positionsUp->GetNode().SetActive(upPos > 0);
    ScreenOf::Open();
}

void VictoryBattleUI::TellCause(const BattleResult& result) const {
    settings->housesLost->SetActive(result.byHouses);
    settings->timeUp->SetActive(result.byClock);
}

void VictoryBattleUI::Hurry() {
    // An opening still pending is withdrawn, or it could play after the hurried one.
    Anim().ResetTrigger("Open");
    Trigger("Hurry");
}

void VictoryBattleUI::OnReport(const std::string& report) {
    if (report == "closed")
        Log::ShowScreen("totalsfight_closed");
    // A report that arrives while the window is closing releases no flags. After a defeat there is
    // no source, and only onOpened is raised.
    if (report != "opened" || IsClosing())
        return;
    if (source)
        source->Spawn();
    onOpened.Raise();
    Log::ShowScreen("totalsfight_opened");
}
