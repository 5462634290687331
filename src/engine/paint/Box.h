#pragma once

#include "engine/fields/NameIn.h"
#include "engine/paint/BoxStyles.h"
#include "engine/paint/Fillable.h"

/// A rounded block in one of the styles of `data/ui/styles.json`: a panel, a button, the inside of a bar.
class Box : public Fillable {
public:
    NameIn<BoxStyles> style;
    /// Shown instead while it is not empty.
    NameIn<BoxStyles> overrideStyle;
    /// Where given, these go before the style's.
    std::optional<float> radius, outline, lip, edge, drop;

    /// Whether a fill ends in a straight line instead of a round end.
    bool cut = false;
    /// The side on which it runs on into another box, without corners or outline.
    std::optional<Side> joined;
    /// 0…1: how far it is pushed in.
    float pressed = 0;
    /// Whether it wears the ring of what is chosen.
    bool ringed = false;

    Box() { solid = true; }

    void Fields(FieldVisitor& v) override;
    void Paint(Painter& painter, const Brush& brush, const Rect& area) override;

    BlockLook Look() const;
};
