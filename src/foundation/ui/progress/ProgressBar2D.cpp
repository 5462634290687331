/*
 * Fills a bar at once or through a tween, keeping the amount reached apart from the amount aimed
 * at, so that a repeated request does not restart a change under way.
 */
#include "foundation/ui/progress/ProgressBar2D.h"

REGISTER_COMPONENT(UIProgressBar2D);

namespace {

bool Alike(float a, float b) {
    return std::abs(a - b) < 0.0001f;
}

} // namespace

ProgressBar2D::ProgressBar2D(Ref<ProgressBarBinding> binding) : binding(std::move(binding)) {
    // Both amounts begin at -1, so this 0 counts as a change and empties the line.
    SetCurrentLenght(0);
}

void ProgressBar2D::SetCurrentLenght(float amount01, bool interpolation, float duration,
                                     std::function<void()> onCurrent) {
    if ((amount01 >= 1 && currentLenght >= 1) || Alike(targetAmount, amount01))
        return;
    progressLineLerp.Complete();
    if (Alike(currentLenght, amount01))
        return;
    targetAmount = amount01;
    if (!interpolation)
        return Fill(amount01);
    progressLineLerp =
        Tween::Value(*this, currentLenght, amount01, duration, [this](float amount) { Fill(amount); });
    if (onCurrent)
        progressLineLerp.OnComplete(*this, std::move(onCurrent));
}

void ProgressBar2D::Fill(float amount01) {
    currentLenght = amount01;
    // Only the drawn fill is clamped: 1.2 fills the line to 1, but is remembered as 1.2.
    if (binding)
        binding->line->fill = Math::Clamp01(amount01);
}

ProgressBar2D* ProgressBar2D::IsChangeAmount(float amount01) {
    return Alike(targetAmount, amount01) ? nullptr : this;
}
