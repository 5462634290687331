/*
 * Makes a picture in layers: textures that cameras draw come first, then the world or a plain
 * colour, then interface and overlay on top. Collect refills the one shared list for each camera,
 * so a list has to be drawn before the next camera is collected. The world goes straight into the
 * picture when it is too large to be smoothed, and through the smoothing otherwise. Passes are
 * made when first needed.
 */
#include "engine/render/Renderer.h"

#include "engine/Display.h"
#include "engine/render/Camera.h"
#include "engine/render/Stage.h"
#include "engine/render/textures/Texture.h"

namespace {

/// From this many parts of figures on, a crowd is drawn coarser; it stays so until half of them are gone.
constexpr int largeCrowd = 600;
constexpr Color withoutWorld{.12f, .1f, .16f};

} // namespace

void Renderer::SetQuality(Quality newQuality) {
    quality = newQuality;
    // The pass is bound to the quality it was made with; the next world drawn makes a new one.
    // Textures have a quality of their own and keep theirs.
    screenPass.reset();
}

Gpu::Target& Renderer::Draw() {
    graphics.drawCalls = 0;
    const glm::ivec2 size = The<Display>().size;
    // The picture needs depth only when the world is drawn straight into it.
    const Gpu::TargetSettings wanted{.width = size.x, .height = size.y, .depth = GoesUnsmoothed(size)};
    if (!picture || picture->settings != wanted)
        picture = graphics.MakeTarget(wanted);

    // Ahead of the world, so that its meshes show what these cameras see in this same picture.
    for (const Camera* camera : The<Stage>().cameras)
        if (Texture* texture = camera->targetTexture.get())
            DrawInto(*texture, list, Collect(*camera, {texture->Width(), texture->Height()}));
    int hiddenRows = 0;
    onAskForHiddenRows.Raise(hiddenRows);
    const bool covered = hiddenRows >= size.y;
    // A world that is drawn though fully covered is drawn whole, with no rows spared.
    if (const auto camera = Camera::Main(); camera && NeedsWorld(covered))
        DrawWorld(*camera, covered ? 0 : hiddenRows);
    else
        Fill(withoutWorld);
    onInterface.Raise(picture->Whole());
    onOverlay.Raise(picture->Whole());
    // The exchange stands first so that the flag is reset for the next picture in any case.
    if (!std::exchange(drewTexture, false) && texturePass)
        texturePass->Forget();
    return *picture;
}

Pixels Renderer::Shot() {
    return graphics.Read(Draw());
}

void Renderer::DrawInto(Texture& texture, DrawList& ownList, WorldPass::Setting setting) {
    if (!texturePass)
        texturePass.emplace(graphics, Quality::ForTextures());
    drewTexture = setting.topRowFirst = true;
    setting.oneSample = GoesUnsmoothed({texture.Width(), texture.Height()});
    texture.CopyFrom(graphics, texturePass->Draw(ownList, setting, {texture.Width(), texture.Height()}));
    // Gives the target back to the picture under way; before the first one there is none.
    if (picture)
        graphics.DrawInto(picture.get(), picture->Whole());
}

WorldPass::Setting Renderer::Collect(const Camera& camera, Vec2 size) {
    list.standIns = quality.fewTriangles;
    // Must precede Begin, which sets the count to 0: what is read here is the crowd of the list
    // collected before. Coarse starts at 601 and lasts until 300 are left, so that a crowd near
    // the limit does not flicker between both.
    list.coarse = quality.fewTriangles && list.crowd > (list.coarse ? largeCrowd / 2 : largeCrowd);
    list.Begin(camera.View(size));
    const auto& stage = The<Stage>();
    const Sunlight sun = stage.SunOf(camera);
    // Before the stage submits, since each contact shadow takes this height as it is added.
    list.contactHeight = DrawList::usualContactHeight * sun.worldScale;
    stage.Collect(list, camera);
    return {sun, stage.AtmosphereOf(camera), camera.background, The<Clock>().Now(Clock::Kind::Game)};
}

bool Renderer::GoesUnsmoothed(glm::ivec2 size) const {
    return quality.samples == 1 && size.x * size.y > EdgeSmoothing::mostPixelsToSmooth;
}

// What is put up behind a loading screen is drawn once all the same, so that it is ready when that lifts.
bool Renderer::NeedsWorld(bool covered) {
    const size_t drawables = The<Stage>().drawables.size();
    // The exchange stands first so that the count is kept up to date even when nothing covers the
    // world. If 50 drawables appear under a cover, the world is drawn once; next time 50 is not
    // below 50 and it is left out.
    return std::exchange(drawablesLastDrawn, drawables) < drawables || !covered;
}

void Renderer::DrawWorld(const Camera& camera, int hiddenRows) {
    const Vec2 size = The<Display>().size;
    WorldPass::Setting setting = Collect(camera, size);
    // A share of the height. The rows within reach of the smoothing are still drawn, because it
    // mixes them into the visible ones next to them.
    setting.hiddenFoot = float(std::max(hiddenRows - EdgeSmoothing::reach, 0)) / size.y;
    if (list.IsEmpty())
        return Fill(camera.background);
    if (!screenPass)
        screenPass.emplace(graphics, quality);
    // Draw asked the same of the same size, so the picture has its depth here.
    if (GoesUnsmoothed(size))
        return screenPass->DrawInto(*picture, list, setting);
    // With a single sample the world is drawn larger, and the smoothing brings it down to size.
    const Vec2 drawnSize = quality.samples > 1 ? size : glm::round(size * EdgeSmoothing::enlargement);
    smoothing.Finish(screenPass->Draw(list, setting, drawnSize), *picture, hiddenRows);
}

void Renderer::Fill(Color color) {
    graphics.DrawInto(picture.get(), picture->Whole());
    graphics.Clear(color.AsVec4(), false);
}
