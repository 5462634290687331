#pragma once

#include "engine/paint/Paintable.h"

/// The blinking bar of a text input; it stands on the node of the input's label, and tells the desktop's
/// input methods where that is.
class Caret : public Paintable {
public:
    void Update() override;
    void Paint(Painter& painter, const Brush& brush, const Rect& area) override;
};
