/*
 * Turns a short tap on a thing of the world into a speech bubble on the canvas. The pointer calls
 * decide whether the press was a tap, `ShowHint` builds the bubble at the thing's place on the
 * screen, and a click reported by the bubble leads to `HideHint`.
 */
#include "screens/tips/TapHint.h"

#include "engine/Display.h"
#include "engine/input/PointerRouter.h"
#include "engine/render/Camera.h"
#include "engine/scene/Templates.h"
#include "platform/Console.h"

COMPONENT(TapHint, localKey, hintBubblePrefab, uiCanvas, borderLeft, borderRight, borderTop, borderBottom,
          dragThreshold)

void TapHint::OnPointerHeld(const PointerEvent& event) {
    // Once too far, the press stays a drag, even if the finger returns to where it began.
    wasDragged |= glm::distance(event.position, event.pressPosition) > dragThreshold;
}

void TapHint::OnPointerUp(const PointerEvent& event) {
    // The place of release counts too, as the finger may have moved since the last held event.
    OnPointerHeld(event);
    if (!wasDragged && !The<PointerRouter>().IsCalledOff() && !The<PointerRouter>().IsOverInterface())
        ShowHint();
}

void TapHint::ShowHint() {
    if (currentBubble)
        return;
    if (!uiCanvas || !hintBubblePrefab)
        return Console::Warning("TapHint: Missing Canvas or Bubble Prefab reference.");

    currentBubble = Instantiate(hintBubblePrefab->GetNode(), uiCanvas->GetNode());
    RectTransform::Of(*currentBubble).SetAnchoredPosition(uiCanvas->ScreenToPage(PointOnScreen()));
    const auto bubble = currentBubble->Get<TapHintBubble>();
    bubble->SetText(Localized(localKey));
    bubble->ShowBubble();
    bubble->OnAnyClick.Add(*this, [this] { HideHint(); });
}

void TapHint::HideHint() {
    // Given up before it shrinks, so `ShowHint` can put up a new bubble meanwhile. The callback
    // keeps the old node and destroys it at the end.
    const auto node = currentBubble.Release();
    if (!node)
        return;
    const auto bubble = node->Get<TapHintBubble>();
    // A further click on the shrinking bubble would otherwise hide the one that has followed it.
    bubble->OnAnyClick.RemoveAllOf(*this);
    bubble->HideBubble([node] { node->Destroy(); });
}

Vec2 TapHint::PointOnScreen() const {
    const Vec2 point = Camera::Main()->WorldToScreenPoint(GetNode().Position());
    const Vec2 farCorner = The<Display>().size - Vec2(borderRight, borderBottom);
    // With a left border of 100, a point at x = 30 moves to 100. The far corner is applied last,
    // so it wins where the screen is too small for both borders.
    return glm::min(glm::max(point, Vec2(borderLeft, borderTop)), farCorner);
}
