#pragma once

#include "engine/paint/Paintable.h"

/// The blinking bar of a text input; it stands on the node of the input's label.
class Caret : public Paintable {
public:
    void Paint(Painter& painter, const Brush& brush, const Rect& area) override;
};
