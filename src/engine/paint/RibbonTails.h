#pragma once

#include "engine/paint/Paintable.h"

/// Makes a ribbon of the box that follows it on its node: two notched tails in the colour of the box's lip.
class RibbonTails : public Paintable {
public:
    void Paint(Painter& painter, const Brush& brush, const Rect& area) override;
};
