#pragma once

#include "engine/input/PointerTargets.h"
#include "engine/ui/UiComponent.h"

/// Lets the player push a large rectangle about inside its parent, which wants a `Mask`. It glides on when
/// let go, and springs back from beyond its ends, also while the game is paused.
class ScrollView : public UiComponent, public DragTarget, public WheelTarget {
public:
    Ref<RectTransform> content;
    bool horizontal = false;
    bool vertical = true;
    /// Without it, only code scrolls.
    bool interactable = true;

    void Fields(FieldVisitor& v) override;
    void Check() const override;
    void LateUpdate() override;
    void OnDisable() override;

    /// 0 at the left and at the top, 1 at the right and at the bottom; 0 where everything is in view.
    Vec2 NormalizedPosition() const;
    void SetHorizontalPosition(float share) { SetPosition(0, share); }
    void SetVerticalPosition(float share) { SetPosition(1, share); }

    bool TakesDrag(const PointerEvent& event) const override;
    void OnBeginDrag(const PointerEvent& event) override;
    void OnDrag(const PointerEvent& event) override;
    void OnEndDrag(const PointerEvent&) override { grip.reset(); }
    void OnWheel(const PointerEvent& event) override;

private:
    RectTransform& Viewport() const { return *content->Parent(); }
    Vec2 Axes() const { return {horizontal, vertical}; }
    /// The content's anchored positions at the far ends (`min`) and at the beginning (`max`).
    Rect Range() const;
    void SetPosition(int axis, float share);
    void JumpTo(Vec2 position);
    void Glide(float seconds);

    std::optional<Vec2> grip; ///< While it is dragged: from the pointer to the content.
    Vec2 velocity{0};
    Vec2 lastPosition{0};
};
