#include "progression/troops/AbilitySlotRender.h"

COMPONENT_AFTER(AbilityUnitSlotSettings, PartSlotRowSettings, playAdsLabel, nextParameter, refusal)

void AbilitySlotRender::SetSetupButton(bool usable, bool locked) {
    PartSlotRow::SetSetupButton(usable, locked);
    settings->playAdsLabel->SetActive(false);
    settings->refusal->SetKey(locked ? "Upgrade.Fill" : "Walls.NoGold");
}

void AbilitySlotRender::SetNextParameter(std::optional<float> amount) {
    settings->nextParameter->GetNode().SetActive(amount.has_value());
    if (amount)
        settings->nextParameter->AddValue(Math::RoundToInt(*amount));
}
