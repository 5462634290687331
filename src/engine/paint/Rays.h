#pragma once

#include "engine/paint/Paintable.h"

/// A slowly turning fan of light behind a prize, as wide as its rectangle.
class Rays : public Paintable {
public:
    int count = 14;
    float degreesPerSecond = 8;

    Rays();

    void Fields(FieldVisitor& v) override;
    void Paint(Painter& painter, const Brush& brush, const Rect& area) override;
};
