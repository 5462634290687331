#pragma once

#include "engine/ui/Mask.h"
#include "foundation/ui/elements/TextExtended.h"

/// A bar that fills by widening a mask, with a counter if it has one. "ui/BarMasked" is one to start from.
class ProgressBarRectMask2D : public Component {
public:
    Ref<Mask> mask; ///< Without one, the mask of its own node.
    Ref<TextExtended> counter;

    void Fields(FieldVisitor& v) override;
    void LateUpdate() override { FitMask(); }

    /// The fill that was applied last.
    float Amount() const { return amount.value_or(0); }

    void Apply(float t);
    /// With `showPercent` the counter shows "26%".
    void SetProgress01(float t, bool showPercent);
    /// Full when nothing is needed. The counter gets both numbers.
    void SetProgress(int have, int need);

private:
    void FitMask();

    std::optional<float> amount;
};
