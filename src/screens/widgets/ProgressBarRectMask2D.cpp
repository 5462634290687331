#include "screens/widgets/ProgressBarRectMask2D.h"

COMPONENT(ProgressBarRectMask2D, mask, counter)

void ProgressBarRectMask2D::Apply(float t) {
    if (!mask && !(mask = GetNode().Get<Mask>()))
        return;
    amount = t;
    FitMask();
}

// A bar in a row gets its width from the layout, which may change after the fill was applied.
void ProgressBarRectMask2D::FitMask() {
    if (mask && amount)
        mask->inset.z = (1 - *amount) * mask->GetRect().Size().x;
}

void ProgressBarRectMask2D::SetProgress01(float t, bool showPercent) {
    t = Math::Clamp01(t);
    Apply(t);
    if (counter && showPercent)
        counter->AddValue(LocalizedShare(t * 100));
}

void ProgressBarRectMask2D::SetProgress(int have, int need) {
    Apply(need <= 0 ? 1 : Math::Clamp01(static_cast<float>(have) / static_cast<float>(need)));
    if (counter)
        counter->AddValue(have, need, false);
}
