#pragma once

#include "platform/graphics/Graphics.h"

/// Takes the steps out of the world's edges. A graphics card does it with several samples to the pixel. In
/// software those are dear, but vertices keep only one core busy and leave the others time for more pixels
/// than a small window has: there the world is drawn enlarged.
class EdgeSmoothing {
public:
    /// In a larger picture the steps hardly show.
    static constexpr int mostPixelsToSmooth = 900'000;
    /// More would look hardly any smoother, and the pixels are most of the work.
    static constexpr float enlargement = 1.25f;
    /// How many pixels away from its own a pixel may take colour from.
    static constexpr int reach = 1;

    explicit EdgeSmoothing(Graphics& graphics) : graphics(graphics) {}

    /// Leaves `picture` the current target. Its lowest `hiddenRows` may be left as they were.
    void Finish(Gpu::Target& world, Gpu::Target& picture, int hiddenRows);

private:
    Graphics& graphics;
    std::unique_ptr<Gpu::Program> shrinking;
};
