#pragma once

#include "engine/ui/RectTransform.h"
#include "engine/ui/controls/Toggle.h"

/// Lifts a rectangle the more, the wider the screen is. Its two heights count upwards.
class AdjustYPositionByAspectRatio : public Component {
public:
    Ref<RectTransform> targetRectTransform;
    /// The shape of the screen from which on the target stands at `yPositionMax`.
    float aspectMin = 1.33f;
    float yPositionMin = -100, yPositionMax = 100;

    void Fields(FieldVisitor& v) override;
    void Update() override { AdjustPosition(); }

    void AdjustPosition();
};

/// Shows one node while a toggle is on, and another while it is off.
class ToggleVisualHandler : public Component {
public:
    Required<Toggle> toggle;
    Required<Node> checkmark, background;

    void Fields(FieldVisitor& v) override;
    void Start() override;

    void UpdateVisuals(bool isOn);
};
