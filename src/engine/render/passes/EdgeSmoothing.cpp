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

void EdgeSmoothing::Finish(Gpu::Target& world, Gpu::Target& picture, int hiddenRows) {
    const Gpu::Area area = picture.Whole();
    if (world.settings.samples > 1)
        return graphics.Copy(world, &picture, area);
    const bool enlarged = world.Whole() != area;
    std::unique_ptr<Gpu::Program>& program = enlarged ? shrinking : filter;
    if (!program)
        program = graphics.MakeProgram(WorldShaders::screenVertex,
                                       enlarged ? WorldShaders::copyFragment : WorldShaders::edgeFragment);
    program->Set("texel", 1.f / glm::vec2(area.width, area.height));
    graphics.DrawInto(&picture, area);
    graphics.Draw({.program = program.get(),
                   .count = 6,
                   .textures = {&world.Content()},
                   .scissor = Gpu::Area{0, hiddenRows, area.width, area.height - hiddenRows}});
    // Software has a short cut for a textured rectangle, but only if nothing else is drawn with it.
    graphics.Flush();
}
