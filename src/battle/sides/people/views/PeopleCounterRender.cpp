/*
 * Shows one side's amount and maximum as two numbers and as the fill of a bar. The constructor
 * picks the nodes of its side, and `SetCurrent` and `SetMax` each store their value, update their
 * text and end in `Refill`. For `Side::None` there is no `progressBar`, which makes both setters
 * return at once.
 */
#include "battle/sides/people/views/PeopleCounterRender.h"

#include "foundation/ui/elements/TextExtended.h"
#include "foundation/ui/progress/ProgressBarBinding.h"

COMPONENT(PeopleCounterRenderSettings, currentAmountSide1, maxAmountSide1, currentAmountSide2, maxAmountSide2,
          progressBarSide1, progressBarSide2, pointHoowerPeopleSide1, pointHoowerPeopleSide2)

namespace {

constexpr float pulseOfGain = 0.2f, pulseOfLoss = -0.15f, secondsOfPulse = 0.3f;
constexpr float secondsToFill = 0.2f;

} // namespace

PeopleCounterRender::PeopleCounterRender(Ref<Node> given, Side side) : model(std::move(given)) {
    if (side == Side::None)
        return;
    const auto& settings = *model->Get<PeopleCounterRenderSettings>();
    const bool first = side == Side::First;
    // Of the other bar it is the parent that is switched off, so its icon disappears too.
    const auto bar = first ? settings.progressBarSide1 : settings.progressBarSide2;
    (first ? settings.progressBarSide2 : settings.progressBarSide1)->Parent()->SetActive(false);

    progressBar = bar->Get<ProgressBarBinding>();
    icon = bar->Parent()->Find(first ? "IconSide1" : "IconSide2");
    currentText = first ? settings.currentAmountSide1 : settings.currentAmountSide2;
    maxText = first ? settings.maxAmountSide1 : settings.maxAmountSide2;
    hoowerPoint = first ? settings.pointHoowerPeopleSide1 : settings.pointHoowerPeopleSide2;
}

Ref<Node> PeopleCounterRender::Bar() const {
    return progressBar ? &progressBar->GetNode() : nullptr;
}

void PeopleCounterRender::SetCurrent(int amount) {
    if (!progressBar)
        return;
    // `exchange` stores the new amount and yields the old one: 8 after 5 swells the icon, 5 after
    // 8 shrinks it. `Refill` relies on the amount stored here.
    Pulse(std::exchange(lastAmount, amount) < amount ? pulseOfGain : pulseOfLoss);
    if (currentText)
        currentText->AddValue(amount);
    Refill();
}

void PeopleCounterRender::SetMax(int amount) {
    if (!progressBar)
        return;
    maxAmount = amount;
    if (maxText)
        maxText->AddValue(amount);
    Refill();
}

void PeopleCounterRender::Pulse(float by) {
    if (icon)
        Tween::PunchScale(icon, Vec3(by), secondsOfPulse, 1, 0.1f);
}

void PeopleCounterRender::Refill() {
    // The casts keep the fraction, so 30 of 120 fills 0.25. Until a maximum above zero is set the
    // bar is empty, which avoids dividing by zero.
    const float fill = maxAmount > 0 ? static_cast<float>(lastAmount) / static_cast<float>(maxAmount) : 0;
    // Two running tweens would both write the fill. The new one starts from the present fill, so
    // the bar does not jump.
    filling.Kill();
    filling = Tween::Value(*progressBar, progressBar->line->fill, fill, secondsToFill,
                           [this](float now) { progressBar->line->fill = now; });
}

void PeopleCounterRender::SetShown(bool shown) {
    model->SetActive(shown);
}
