#include "engine/render/passes/EdgeSmoothing.h"

#include "engine/render/passes/WorldShaders.h"

#include <algorithm>

namespace {

/// More would look hardly any smoother, and the pixels are most of the work.
constexpr float enlargement = 1.5f;
constexpr float mostPixelsToDraw = 1'800'000;
constexpr double slowFrame = 1.0 / 42;
constexpr int patience = 40;

} // namespace

void EdgeSmoothing::NoteFrame(double realSeconds) {
    if (slowFrames < patience)
        slowFrames = std::max(slowFrames + (realSeconds > slowFrame ? 1 : -1), 0);
}

glm::vec2 EdgeSmoothing::SizeToDraw(glm::vec2 pictureSize) const {
    const glm::vec2 enlarged = glm::round(pictureSize * enlargement);
    return enlarged.x * enlarged.y > mostPixelsToDraw || slowFrames == patience ? pictureSize : enlarged;
}

void EdgeSmoothing::Finish(Gpu::Target& world, Gpu::Target& picture) {
    const Gpu::Area area = picture.Whole();
    if (world.settings.samples > 1 || world.Whole() != area)
        return graphics.Copy(world, &picture, area);
    if (!filter)
        filter = graphics.MakeProgram(WorldShaders::edgeVertex, WorldShaders::edgeFragment);
    filter->Set("texel", 1.f / glm::vec2(area.width, area.height));
    graphics.DrawInto(&picture, area);
    graphics.Draw({.program = filter.get(), .count = 3, .textures = {&world.Content()}});
}
