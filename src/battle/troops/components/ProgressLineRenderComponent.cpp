/*
 * Turns a count into a fill and touches the bar only when that fill has changed. The bar is made
 * at the first loss and then hidden or shown as needed.
 */
#include "battle/troops/components/ProgressLineRenderComponent.h"

#include "engine/render/Camera.h"
#include "foundation/ui/progress/ProgressBarForm.h"

ProgressLineRenderComponent::ProgressLineRenderComponent(Data data) : data(std::move(data)) {}

ProgressLineRenderComponent::~ProgressLineRenderComponent() = default;

void ProgressLineRenderComponent::Update(const Ref<Node>& target, float current, float max, float min,
                                         bool visible) {
    if (visible && !target)
        return Destroy();
    if (!visible)
        line.reset();
    // A hidden line counts as full, which sets `lastAmount` back to 1, so a loss seen later
    // differs from it and builds a new bar. An empty range counts as full too, and avoids a
    // division by zero.
    const float fill = visible && max > min ? Math::InverseLerp(min, max, current) : 1;
    if (std::exchange(lastAmount, fill) != fill)
        ShowLossOnBar(line, fill, target, data);
}

void ShowLossOnBar(Owned<ProgressBarForm>& bar, float fill, const Ref<Node>& target,
                   const ProgressLineRenderComponent::Data& look) {
    if (!bar && fill < 1 && look.prefabLine && Canvas::Named(look.canvasName))
        bar = Make<ProgressBarForm>(look.prefabLine, target, Camera::Main(), look.canvasName);
    if (!bar)
        return;
    if (fill >= 1)
        return bar->Hide();
    // Show is skipped while the bar is already opening.
    if (bar->State() != ScreenState::Opening)
        bar->Show();
    bar->SetCurrentLenght(fill);
}
