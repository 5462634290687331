#include "engine/render/passes/EdgeSmoothing.h"

#include "engine/render/passes/WorldShaders.h"

void EdgeSmoothing::Finish(Gpu::Target& world, Gpu::Target& picture, int hiddenRows) {
    const Gpu::Area area = picture.Whole();
    if (world.settings.samples > 1)
        return graphics.Copy(world, &picture, area);
    if (!shrinking)
        shrinking = graphics.MakeProgram(WorldShaders::screenVertex, WorldShaders::copyFragment);
    graphics.DrawInto(&picture, area);
    graphics.Draw({.program = shrinking.get(),
                   .count = 6,
                   .textures = {&world.Content()},
                   .scissor = Gpu::Area{0, hiddenRows, area.width, area.height - hiddenRows}});
    // Software has a short cut for a textured rectangle, but only if nothing else is drawn with it.
    graphics.Flush();
}
