#pragma once

#include "engine/scene/OwnNode.h"
#include "engine/ui/Canvas.h"
#include "screens/tips/TapHintBubble.h"

/// Explains a thing of the world: a short tap on its collider puts up a speech bubble beside it.
class TapHint : public Component, public PressTarget {
public:
    NameIn<Localization> localKey;
    Ref<TapHintBubble> hintBubblePrefab; ///< Such as "@tips/TapHint".
    Ref<Canvas> uiCanvas;
    /// In pixels: how far the bubble's point keeps from the edges of the screen.
    float borderLeft = 100, borderRight = 100, borderTop = 200, borderBottom = 100;
    float dragThreshold = 10;

    void Fields(FieldVisitor& v) override;
    void OnDisable() override { currentBubble.reset(); }
    void OnPointerDown(const PointerEvent&) override { wasDragged = false; }
    void OnPointerHeld(const PointerEvent& event) override;
    void OnPointerUp(const PointerEvent& event) override;

    /// Does nothing while its bubble is visible.
    void ShowHint();
    void HideHint();

private:
    Vec2 PointOnScreen() const;

    OwnNode currentBubble; ///< A bubble that is shrinking away is no longer this one.
    bool wasDragged = false;
};
