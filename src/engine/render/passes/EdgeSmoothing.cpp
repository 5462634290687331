#include "engine/render/passes/EdgeSmoothing.h"

#include "engine/render/passes/WorldShaders.h"

#include <algorithm>

namespace {

constexpr float mostPixelsToDraw = 1'800'000, leastEnlargement = 1.5f, mostEnlargement = 2;
constexpr double slowFrame = 1.0 / 42;
constexpr int patience = 40;

} // namespace

void EdgeSmoothing::NoteFrame(double realSeconds) {
    if (slowFrames < patience)
        slowFrames = std::max(slowFrames + (realSeconds > slowFrame ? 1 : -1), 0);
}

glm::vec2 EdgeSmoothing::SizeToDraw(glm::vec2 pictureSize) const {
    const float enlargement = std::sqrt(mostPixelsToDraw / (pictureSize.x * pictureSize.y));
    if (enlargement < leastEnlargement || slowFrames == patience)
        return pictureSize;
    return glm::round(pictureSize * std::min(enlargement, mostEnlargement));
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
