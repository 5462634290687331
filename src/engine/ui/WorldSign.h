#pragma once

#include "engine/ui/Canvas.h"

/// A page without a size, at the point where the main camera sees its parent node. Its children are ordinary
/// interface: they keep their size, lie over the world and under all other pages, and can be pressed.
class WorldSign : public Canvas {
public:
    /// The sign is out of sight while its place is nearer than this to the top of the screen, where a bar may
    /// lie.
    std::optional<float> clearOfTop;

    WorldSign() { order = -100; }

    /// Where a part of a sign stands in the world. For any other node, its position.
    static Vec3 PlaceOf(const Node& node);

    void Fields(FieldVisitor& v) override;
    Rect PageOnScreen() const override;
    bool IsInSight() const override;
};
