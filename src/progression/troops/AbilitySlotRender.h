#pragma once

#include "engine/paint/Label.h"
#include "progression/upgrades/PartSlotRow.h"

class AbilityUnitSlotSettings : public PartSlotRowSettings {
public:
    Required<Node> playAdsLabel;
    /// What the next rank makes of the value.
    Required<TextExtended> nextParameter;
    /// Why the button cannot be pressed.
    Required<Label> refusal;

    void Fields(FieldVisitor& v) override;
};

/// A row of the troop page, whose rank a video may pay for.
class AbilitySlotRender : public PartSlotRow {
public:
    explicit AbilitySlotRender(const Ref<AbilityUnitSlotSettings>& settings)
        : PartSlotRow(settings), settings(settings) {}

    /// Offers the video until the button's state is next set.
    void RewardPlay() { settings->playAdsLabel->SetActive(true); }
    /// There is no next value at the highest rank.
    void SetParameters(const std::string& now, const std::optional<std::string>& next);

private:
    void SetSetupButton(bool usable, bool locked) override;

    Ref<AbilityUnitSlotSettings> settings;
};
