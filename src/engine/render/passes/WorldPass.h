#pragma once

#include "engine/render/passes/MergedThings.h"
#include "engine/render/passes/Quality.h"
#include "engine/render/passes/ShadowMap.h"

/// Draws a draw list: shadows, solid meshes, contact shadows, what is see-through, ribbons.
class WorldPass {
public:
    struct Setting {
        Sunlight sun;
        Atmosphere atmosphere;
        Color background;
        double seconds = 0;       ///< Moves the wind.
        bool topRowFirst = false; ///< As textures are laid out.
        bool oneSample = false;   ///< Whatever the quality says.
        /// The share of the picture's height, at its foot, that nobody will see.
        float hiddenFoot = 0;
        /// All that needs shadows, where that is less than the ground in sight.
        std::optional<Bounds> subject;
    };

    WorldPass(Graphics& graphics, Quality quality);

    /// Answers the picture. It has the samples of the quality, and lasts until the next call.
    Gpu::Target& Draw(DrawList& list, const Setting& setting, glm::ivec2 size);
    /// Into a target of the caller's, which has depth.
    void DrawInto(Gpu::Target& picture, DrawList& list, const Setting& setting);
    /// Gives the memory of picture and shadows back until the next `Draw`.
    void Forget();

private:
    void Prepare(const DrawList::Style& style, Gpu::DrawCall& call);
    Gpu::Program& ProgramFor(const DrawList::Style& style);
    void SetLight(Gpu::Program& program) const;
    void DrawSolid(const DrawList& list);
    void DrawContacts(const DrawList& list);
    void DrawSeeThrough(DrawList& list);
    void DrawRibbons(const DrawList& list);

    Graphics& graphics;
    Quality quality;
    ShadowMap shadows;
    MeshDrawer drawer;
    MergedThings merged;
    std::unique_ptr<Gpu::Target> target;
    std::unique_ptr<Gpu::Buffer> buffer;
    std::unique_ptr<Gpu::Program> contactProgram, ribbonProgram;
    /// By whether they are textured and unlit; each is compiled when it is first needed.
    std::array<std::unique_ptr<Gpu::Program>, 4> meshPrograms;
    std::array<bool, 4> lightIsSet{};

    Setting setting;
    Gpu::Area seen;
    Mat4 toClip{1};
    Vec4 toDepth{0};
};
