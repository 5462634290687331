#pragma once

#include "engine/ui/UiComponent.h"

/// Cuts off what the nodes below show outside its rectangle, for the eye and for the pointer.
class Mask : public UiComponent {
public:
    /// Left, top, right, bottom; less than 0 lets more show.
    Vec4 inset{0};

    void Fields(FieldVisitor& v) override;
    Rect OnScreen() const { return GetRect().ToScreen(GetRect().Area().Shrunk(inset)); }
};
