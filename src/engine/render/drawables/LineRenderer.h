#pragma once

#include "engine/render/Drawable.h"

/// A band through some points, whose width and colour run from the first to the last.
class LineRenderer : public Drawable {
public:
    std::vector<Vec3> points{Math::zero, Math::zero};
    bool worldSpace = true; ///< Else the points move with the node.
    float width = .06f;
    Color color;
    std::optional<float> endWidth;
    std::optional<Color> endColor;

    void Fields(FieldVisitor& v) override;
    void Submit(DrawList& list) override;

    void SetPosition(int index, Vec3 point) { points.at(size_t(index)) = point; }
};
