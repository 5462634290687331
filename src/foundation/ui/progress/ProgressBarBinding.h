#pragma once

#include "engine/paint/Fillable.h"

/// The parts of a bar.
class ProgressBarBinding : public Component {
public:
    /// The width of one unit of length.
    float scale = 1;
    Ref<Graphic> backgound;
    Required<Fillable> line;
    /// Of a floating bar: on the page, and in the world.
    Vec3 offset{0}, worldOffset{0};

    void Fields(FieldVisitor& v) override;
};
