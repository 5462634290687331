#pragma once

#include "engine/render/textures/Textures.h"

/// How a mesh is coloured beyond the colours of its vertices. It is a value: every renderer has its own.
struct Material {
    Color color; ///< Tints; an alpha below 1 fades.
    bool unlit = false;
    bool additive = false;
    TextureName texture;
    Vec2 tiling{1};
    Vec2 offset{0};
    float cutoff = 0; ///< What is less opaque than this is left out.
    int order = 0;    ///< Among see-through things a higher one is drawn later; else the nearer one.
    FIELDS(color, unlit, additive, texture, tiling, offset, cutoff, order)

    /// One that code writes or a camera draws. It goes before `texture`.
    std::shared_ptr<Texture> ownTexture;

    bool operator==(const Material&) const = default;
};
