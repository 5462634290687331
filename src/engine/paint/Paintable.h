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

/// The side from which something fills up.
enum class FillFrom { Left, Right, Top, Bottom };

/// The part of an area that a share of 0…1 fills.
Rect FilledPart(const Rect& area, float share, FillFrom from);
