/*
 * Turns a snapshot of facts into what the key button shows. The next-wave part has to be set
 * before the refusal, because the refusal text depends on whether the sign for a full settlement
 * has just been switched on.
 */
#include "settlement/people/GateButton.h"

#include "engine/paint/Label.h"
#include "engine/scene/Node.h"
#include "engine/ui/controls/Button.h"
#include "foundation/ui/elements/TextExtended.h"
#include "screens/widgets/ProgressBarRectMask2D.h"

COMPONENT(GateButton, btnGateKey, amountKeys, citizenAddAmount, gateKeyBar, counterAddCitizen, citizenMaximum,
          refusal)

void GateButton::Show(const Facts& facts) const {
    const bool usable = facts.cooled >= 1 && !facts.gateIsOpen && facts.keys > 0 && facts.nextWave > 0;
    btnGateKey->interactable = usable;
    amountKeys->AddValue(facts.keys);
    if (gateKeyBar) {
        // The bar stands for every reason the key is unusable, so it can be visible with a full
        // cool-down.
        gateKeyBar->GetNode().SetActive(!usable);
        gateKeyBar->SetProgress01(facts.cooled, false);
    }

    UpdateNextWaveUI(facts);
    refusal->SetKey(citizenMaximum->ActiveSelf() ? "Village.Full"
                    : facts.keys <= 0            ? "Village.NoKeys"
                                                 : "Tabs.NotYet");
}

void GateButton::UpdateNextWaveUI(const Facts& facts) const {
    const bool full = facts.nextWave <= 0 && !facts.gateIsOpen;
    citizenMaximum->SetActive(full);
    counterAddCitizen->SetActive(!full);
    // While the gate is open, the number shown before stays.
    if (!facts.gateIsOpen)
        citizenAddAmount->AddValue(facts.nextWave);
}
