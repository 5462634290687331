#pragma once

#include "engine/core/Event.h"
#include "engine/core/Globals.h"
#include "engine/render/passes/EdgeSmoothing.h"
#include "engine/render/passes/WorldPass.h"

class Camera;

/// Draws whole pictures of the size of the `Display`: the world as the main camera sees it, then whatever
/// hooks in.
class Renderer {
public:
    /// Raised in this order after the world, to draw into that area of the current target.
    Event<Gpu::Area> onInterface, onOverlay;
    /// Raised before the world is drawn: the interface says how many rows at the foot it will paint over.
    Event<int&> onAskForHiddenRows;

    /// Unless set, `Fine` on a graphics card and `Fast` without.
    void SetQuality(Quality quality);

    /// The picture lasts until the next one.
    Gpu::Target& Draw();
    /// Draws a picture and reads it back.
    Pixels Shot();
    /// Draws a list of the caller's; a picture that was being drawn goes on afterwards.
    void DrawInto(Texture& texture, DrawList& list, WorldPass::Setting setting);

private:
    WorldPass::Setting Collect(const Camera& camera, Vec2 size);
    bool GoesUnsmoothed(glm::ivec2 size) const;
    bool NeedsWorld(bool covered);
    void DrawWorld(const Camera& camera, int hiddenRows);
    void Fill(Color color);

    Graphics& graphics = The<Graphics>();
    Quality quality = graphics.IsSoftware() ? Quality::Fast() : Quality::Fine();
    DrawList list;
    size_t drawablesLastDrawn = 0;
    bool drewTexture = false;
    std::optional<WorldPass> screenPass, texturePass;
    std::unique_ptr<Gpu::Target> picture;
    EdgeSmoothing smoothing{graphics};
};
