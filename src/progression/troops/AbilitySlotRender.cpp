#include "progression/troops/AbilitySlotRender.h"

COMPONENT_AFTER(AbilityUnitSlotSettings, PartSlotRowSettings, playAdsLabel)

void AbilitySlotRender::SetSetupButton(bool usable, bool locked) {
    PartSlotRow::SetSetupButton(usable, locked);
    playAdsLabel->SetActive(false);
}
