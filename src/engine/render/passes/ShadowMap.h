#pragma once

#include "engine/render/Atmosphere.h"
#include "engine/render/passes/MergedCasters.h"
#include "engine/render/passes/MeshDrawer.h"

/// What the sun sees of the ground that the viewer sees. Still things are drawn once into a map of their
/// own, which every picture copies before it adds what moves.
class ShadowMap {
public:
    ShadowMap(Graphics& graphics, int size);

    /// Covers `subject` if there is one, else all the ground in sight.
    void Draw(const DrawList& list, const Sunlight& sun, const std::optional<Bounds>& subject);

    /// Gives its memory back until the next `Draw`.
    void Forget();

    const Gpu::Texture& Content() const { return current->Content(); }
    /// From the world to texture coordinates and depth.
    Mat4 ToTexture() const;
    /// The longer side of a texel in the world.
    float TexelSize() const;

private:
    /// Answers whether the map now covers another part of the world.
    bool Fit(const std::vector<Vec3>& corners, Vec3 ahead, Vec3 toSun);
    Bounds Around(const std::vector<Vec3>& corners) const;
    Mat4 ToClip() const;
    void DrawCasters(const DrawList::Batches& casters);

    Graphics& graphics;
    Gpu::TargetSettings settings;
    MeshDrawer drawer;
    MergedCasters merged;
    std::unique_ptr<Gpu::Program> program;
    std::unique_ptr<Gpu::Target> still, moving;
    Gpu::Target* current = nullptr;
    std::optional<uint64_t> stillPrint;
    float worldScale = 1;
    Vec3 sunDirection{0};
    Quat toSunSpace = Math::noTurn;
    Bounds covered;
};
