#pragma once

#include "player/profile/CommanderInfo.h"
#include "screens/top/TopMenuUI.h"

namespace Tessaron {

using TopMenuRenderSettings = TopMenuUISettings;

/// The top bar of the naval game: gold, and the player's experience as flags.
class TopMenuRender : public TopMenuUI {
public:
    /// Gold that the record holds, but that the player has yet to take: the bar leaves it out, and it buys
    /// nothing. The record may have been spent to less than this.
    int untakenGold = 0;

    using TopMenuUI::TopMenuUI;

    int Spendable(const CommanderInfo& profile) const { return WithoutUntaken(profile.MoneyPoint); }
    bool CanPay(const CommanderInfo& profile, int price) const { return Spendable(profile) >= price; }
    /// A count stops at 0.
    void SetGold(int amount, bool runEffect) override;
    /// Shows the bar over the windows, and counts to the gold that the record holds by now.
    void ShowGain(int gold);
    /// For a state without a settings window: shows the record's amounts, and takes the toggle away.
    void StandAlone(const CommanderInfo& profile);

private:
    int WithoutUntaken(int gold) const { return gold - std::clamp(gold, 0, untakenGold); }
    void Follow(const CommanderInfo& profile) override;
};

} // namespace Tessaron
