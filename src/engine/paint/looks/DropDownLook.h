#pragma once

#include "engine/paint/Image.h"

/// Gives the open list of the drop-down on its node the height of its rows, as far as the screen has room,
/// and joins it to the head from below or else from above.
class DropDownLook : public UiComponent {
public:
    Ref<RectTransform> rows;
    /// The line between head and list.
    Ref<RectTransform> seam;
    Ref<Image> arrow;
    /// A longer list scrolls.
    float tallest = 0;

    void Fields(FieldVisitor& v) override;
    void LateUpdate() override;
};
