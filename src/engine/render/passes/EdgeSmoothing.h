#pragma once

#include "platform/graphics/Graphics.h"

/// Takes the steps out of the world's edges. A graphics card does it with several samples to the pixel. In
/// software those are dear, but vertices keep only one core busy and leave the others time for more pixels
/// than a small window has: there the world is drawn enlarged, or else a cheap filter runs over it.
class EdgeSmoothing {
public:
    /// In a larger picture the steps hardly show.
    static constexpr int mostPixelsToSmooth = 900'000;
    /// How many pixels away from its own a pixel may take colour from.
    static constexpr int reach = 2;

    explicit EdgeSmoothing(Graphics& graphics) : graphics(graphics) {}

    /// A long run of slow frames ends the enlarging for good.
    void NoteFrame(double realSeconds);
    /// For a world with one sample to the pixel.
    glm::vec2 SizeToDraw(glm::vec2 pictureSize) const;
    /// Leaves `picture` the current target. Its lowest `hiddenRows` may be left as they were.
    void Finish(Gpu::Target& world, Gpu::Target& picture, int hiddenRows);

private:
    Graphics& graphics;
    std::unique_ptr<Gpu::Program> shrinking, filter;
    int slowFrames = 0;
};
