#pragma once

#include "engine/scene/Node.h"

class Button;
class Label;
class ProgressBarRectMask2D;
class TextExtended;

/// The button that spends a gate key. It shows the keys, their cool-down, and how many the next wave brings.
class GateButton : public Component {
public:
    struct Facts {
        int keys = 0;
        /// How many wait and have room in the settlement.
        int nextWave = 0;
        /// How much of the last key's cool-down has passed, 0…1.
        float cooled = 1;
        bool gateIsOpen = false;
    };

    Required<Button> btnGateKey;
    Required<TextExtended> amountKeys, citizenAddAmount;
    Ref<ProgressBarRectMask2D> gateKeyBar;
    /// One of the two is shown: the size of the next wave, or that the settlement is full.
    Required<Node> counterAddCitizen, citizenMaximum;
    /// Why the key cannot be used.
    Required<Label> refusal;

    void Fields(FieldVisitor& v) override;

    void Show(const Facts& facts) const;

private:
    void UpdateNextWaveUI(const Facts& facts) const;
};
