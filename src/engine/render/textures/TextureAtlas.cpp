/*
 * Packs textures into one picture and notes where each of them lies. `Fit` tries ever larger
 * atlases and then ever smaller textures until `Arrange` finds room, and `Pack` copies the pixels
 * to the places that come out of it. The places stay in the order of the textures, as one index
 * serves both.
 */
#include "engine/render/textures/TextureAtlas.h"

#include <stb_image_resize.h>
#include <stb_rect_pack.h>

namespace {

bool Arrange(std::vector<stbrp_rect>& places, glm::ivec2 size) {
    std::vector<stbrp_node> scratch(size.x);
    stbrp_context packer;
    // With as many nodes as columns the packer works to the exact pixel instead of rounding widths
    // up.
    stbrp_init_target(&packer, size.x, size.y, scratch.data(), size.x);
    return stbrp_pack_rects(&packer, places.data(), static_cast<int>(places.size()));
}

/// The size of the atlas, with all places set.
glm::ivec2 Fit(std::vector<stbrp_rect>& places, int maxSide) {
    if (maxSide < 1 || std::ssize(places) > int64_t{maxSide} * maxSide)
        throw std::invalid_argument("the textures do not fit into an atlas of that size");
    glm::ivec2 size(1);
    while (!Arrange(places, size)) {
        if (size.y < maxSide) {
            // Width goes first on a tie: 1x1, 2x1, 2x2, 4x2. With a `maxSide` of 20, 16x16 is
            // followed by 20x16 and 20x20.
            int& shorter = size.x <= size.y ? size.x : size.y;
            shorter = std::min(shorter * 2, maxSide);
            continue;
        }
        // Halving ends at single pixels, and the check at the top has made sure that there is room
        // for those.
        for (auto& place : places) {
            place.w = std::max(place.w / 2, 1);
            place.h = std::max(place.h / 2, 1);
        }
        size = glm::ivec2(1);
    }
    return size;
}

} // namespace

TextureAtlas TextureAtlas::Pack(std::span<const Texture* const> textures, int maxSide) {
    std::vector<stbrp_rect> places;
    for (const Texture* texture : textures)
        places.push_back({.w = texture->Width(), .h = texture->Height()});
    const glm::ivec2 size = Fit(places, maxSide);

    TextureAtlas atlas;
    Pixels pixels(size.x, size.y);
    for (size_t i = 0; i < places.size(); ++i) {
        const auto& place = places[i];
        const Pixels source = textures[i]->Premultiplied();
        // Multiplied colors can be averaged without transparent pixels tinting their neighbors.
        // The row length is that of the atlas, so that rows land below each other.
        stbir_resize_uint8_generic(source.bytes.data(), source.width, source.height, 0,
                                   pixels.At(place.x, place.y), place.w, place.h, size.x * 4, 4, 3,
                                   STBIR_FLAG_ALPHA_PREMULTIPLIED, STBIR_EDGE_CLAMP, STBIR_FILTER_BOX,
                                   STBIR_COLORSPACE_LINEAR, nullptr);
        atlas.rects.push_back(
            Rect::At(Vec2(place.x, place.y) / Vec2(size), Vec2(place.w, place.h) / Vec2(size)));
    }
    atlas.texture = std::make_shared<Texture>(std::move(pixels));
    return atlas;
}
