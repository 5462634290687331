#include "naval/states/frame/TopMenuRender.h"

#include "player/profile/CommanderInfo.h"

namespace Tessaron {

int TopMenuRender::Spendable(const CommanderInfo& profile) const {
    return profile.MoneyPoint - untakenGold;
}

void TopMenuRender::SetGold(int amount, bool runEffect) {
    amount -= untakenGold;
    TopMenuUI::SetGold(runEffect ? std::max(amount, 0) : amount, runEffect);
}

void TopMenuRender::ShowGain(int gold) {
    Show();
    UpdateSibling(overWindows);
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
