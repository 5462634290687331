/*
 * Extends a part row with the next rank's value, the reason for a refusal and the label of the
 * video offer.
 */
#include "progression/troops/AbilitySlotRender.h"

COMPONENT_AFTER(AbilityUnitSlotSettings, PartSlotRowSettings, playAdsLabel, nextParameter, refusal)

void AbilitySlotRender::SetSetupButton(bool usable, bool locked) {
    PartSlotRow::SetSetupButton(usable, locked);
    // Every new button state withdraws the video, so an offer has to follow it.
    settings->playAdsLabel->SetActive(false);
    settings->refusal->SetKey(locked ? "Upgrade.Fill" : "Walls.NoGold");
}

void AbilitySlotRender::SetParameters(const std::string& now, const std::optional<std::string>& next) {
    settings->parameter->AddValue(now);
    settings->nextParameter->GetNode().SetActive(next.has_value());
    if (next)
        settings->nextParameter->AddValue(*next);
}
