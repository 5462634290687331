/*
 * Holds two small layout components: one places a rectangle by the screen's aspect ratio on each
 * update, the other swaps two nodes with a toggle.
 */
#include "progression/upgrades/LayoutHelpers.h"

#include "engine/Display.h"
#include "platform/Console.h"

COMPONENT(AdjustYPositionByAspectRatio, targetRectTransform, aspectMin, yPositionMin, yPositionMax)
COMPONENT(ToggleVisualHandler, toggle, checkmark, background)

void AdjustYPositionByAspectRatio::AdjustPosition() {
    if (!targetRectTransform)
        return Console::Warning("RectTransform is not assigned.");
    // With the default fields an aspect of 1.33 gives a share of 1 and a height of 100, which is
    // negated to an anchored y of -100.
    const float height = Math::Lerp(yPositionMin, yPositionMax, The<Display>().Aspect() / aspectMin);
    targetRectTransform->SetAnchoredPosition({targetRectTransform->AnchoredPosition().x, -height});
}

void ToggleVisualHandler::Start() {
    // The listener hears changes only, so the state at the start is drawn by hand.
    UpdateVisuals(toggle->IsOn());
    toggle->onValueChanged.Add(*this, [this](bool isOn) { UpdateVisuals(isOn); });
}

void ToggleVisualHandler::UpdateVisuals(bool isOn) {
    checkmark->SetActive(isOn);
    background->SetActive(!isOn);
}
