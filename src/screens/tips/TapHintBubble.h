#pragma once

#include "engine/input/PointerTargets.h"
#include "engine/paint/Label.h"

/// The speech bubble of a `TapHint`. It grows from nothing, and shrinks away again.
class TapHintBubble : public Component, public PressTarget, public DragTarget {
public:
    float showSpeed = 0.5f; ///< In whole sizes a second.
    float hideSpeed = 0.25f;
    Ref<Label> hintText;

    /// A tap or a drag on the bubble.
    Event<> OnAnyClick;

    void Fields(FieldVisitor& v) override;
    void Awake() override { GetNode().SetLocalScale(Math::zero); }
    void OnClick(const PointerEvent&) override { OnAnyClick.Raise(); }
    void OnDrag(const PointerEvent&) override { OnAnyClick.Raise(); }

    void SetText(std::string text);
    void ShowBubble();
    /// Ignored while it is hiding already.
    void HideBubble(std::function<void()> onHideComplete);

private:
    Routine Scale(float from, float to, float speed, std::function<void()> onComplete);

    bool isHiding = false;
};
