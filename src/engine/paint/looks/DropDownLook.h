#pragma once

#include "engine/paint/Image.h"

/// Gives the open list of the drop-down on its node the height of its rows, as far as the screen has room,
/// below the head or else above it.
class DropDownLook : public UiComponent {
public:
    Ref<RectTransform> rows;
    Ref<Image> arrow;
    /// A longer list scrolls.
    float tallest = 0;

    void Fields(FieldVisitor& v) override;
    void LateUpdate() override;
};
