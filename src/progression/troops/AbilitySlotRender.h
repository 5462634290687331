#pragma once

#include "progression/upgrades/PartSlotRow.h"

class AbilityUnitSlotSettings : public PartSlotRowSettings {
public:
    Required<Node> playAdsLabel;

    void Fields(FieldVisitor& v) override;
};

/// A row of the troop page, whose rank a video may pay for.
class AbilitySlotRender : public PartSlotRow {
public:
    explicit AbilitySlotRender(const Ref<AbilityUnitSlotSettings>& settings)
        : PartSlotRow(settings), playAdsLabel(settings->playAdsLabel) {}

    /// Offers the video until the button's state is next set.
    void RewardPlay() { playAdsLabel->SetActive(true); }

private:
    void SetSetupButton(bool usable, bool locked) override;

    Ref<Node> playAdsLabel;
};
