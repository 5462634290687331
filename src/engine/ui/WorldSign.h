#pragma once

#include "engine/ui/Canvas.h"

/// A page without a size, at the point where the main camera sees its parent node. Its children are ordinary
/// interface: they keep their size, lie over the world and under all other pages, and can be pressed.
class WorldSign : public Canvas {
public:
    WorldSign() { order = -100; }

    /// Where a part of a sign stands in the world. For any other node, its position.
    static Vec3 PlaceOf(const Node& node);

    Rect PageOnScreen() const override;
    bool IsInSight() const override;
};
