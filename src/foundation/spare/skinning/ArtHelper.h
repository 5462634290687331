#pragma once

#include "engine/models/Mesh.h"

/// White quads for a texture.
namespace ArtHelper {

inline constexpr std::array wholeTexture{Vec2(0, 0), Vec2(1, 0), Vec2(1, 1), Vec2(0, 1)};

/// From the first four points; null when there are fewer.
std::shared_ptr<Mesh> CreateQuad(std::span<const Vec3> vertecs, const std::array<Vec2, 4>& uv = wholeTexture);
/// Lying flat, with its origin at that fraction of its size.
std::shared_ptr<Mesh> CreateQuad(float width, float height, Vec2 pivot01);

} // namespace ArtHelper
