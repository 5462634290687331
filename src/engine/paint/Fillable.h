#pragma once

#include "engine/paint/Paintable.h"

/// A box or an image, either of which can show only a share of itself, as the inside of a bar does.
class Fillable : public Paintable {
public:
    enum class Side { Left, Right, Top, Bottom };

    /// 0…1.
    float fill = 1;
    Side fillFrom = Side::Left;

    void Fields(FieldVisitor& v) override;
    Rect FilledPart(const Rect& area) const;
};
