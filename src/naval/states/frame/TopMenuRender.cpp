#include "naval/states/frame/TopMenuRender.h"

#include "player/profile/CommanderInfo.h"

namespace Tessaron {

bool TopMenuRender::CanPay(const CommanderInfo& profile, int price) const {
    return profile.MoneyPoint - untakenGold >= price;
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
