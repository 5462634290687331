#pragma once

#include "engine/paint/Image.h"

/// Particles in the interface: paints its picture once for each particle of the `ParticleSystem` on its node.
/// Their sizes and ways are then units of the page, and up is up.
class ParticleImage : public Image {
public:
    void Check() const override;
    void Paint(Painter& painter, const Brush& brush, const Rect& area) override;
};
