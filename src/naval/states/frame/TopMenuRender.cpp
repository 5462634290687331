/*
 * Shows the player's gold and experience in the top bar, leaving out gold not yet taken.
 */
#include "naval/states/frame/TopMenuRender.h"

namespace Tessaron {

void TopMenuRender::SetGold(int amount, bool runEffect) {
    // With 1000 untaken, a record of 1500 shows 500, and one of 300 shows 0.
    amount = WithoutUntaken(amount);
    TopMenuUI::SetGold(runEffect ? std::max(amount, 0) : amount, runEffect);
}

void TopMenuRender::ShowGain(int gold) {
    Show();
    LiftOverWindows();
    SetGold(gold, true);
}

void TopMenuRender::StandAlone(const CommanderInfo& profile) {
    Follow(profile);
    settings->sound->GetNode().SetActive(false);
}

void TopMenuRender::Follow(const CommanderInfo& profile) {
    SetFlags(profile.Experience, false);
    SetGold(profile.MoneyPoint, false);
}

} // namespace Tessaron
