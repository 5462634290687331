#pragma once

#include "engine/ui/Graphic.h"

/// The parts of a bar.
class ProgressBarBinding : public Component {
public:
    /// The width of one unit of length.
    float scale = 1;
    Ref<Graphic> backgound;
    /// A `Box` or an `Image`.
    Ref<Graphic> line;
    /// Of a floating bar: on the page, and in the world.
    Vec3 offset{0}, worldOffset{0};

    void Fields(FieldVisitor& v) override;
    void SetFill(float amount01) const;
};
