#pragma once

#include "engine/render/textures/Texture.h"
#include "engine/ui/Rect.h"

/// Several textures side by side in one.
struct TextureAtlas {
    std::vector<Rect> rects; ///< Of each, in the order given, from 0 to 1.
    std::shared_ptr<Texture> texture;

    /// Without padding, into the smallest power of two that holds them; while that is above `maxSide`, they
    /// are all halved. Throws `std::invalid_argument` for more textures than pixels.
    static TextureAtlas Pack(std::span<const Texture* const> textures, int maxSide);
};
