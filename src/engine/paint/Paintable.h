#pragma once

#include "engine/ui/Graphic.h"

class Painter;
struct Brush;

/// A graphic that knows how to paint itself.
class Paintable : public Graphic {
public:
    void Awake() override;
    /// The brush works in the node's own units and carries the graphic's colour.
    virtual void Paint(Painter& painter, const Brush& brush, const Rect& area) = 0;
};
