/*
 * Packs three plainly colored textures under different limits and looks for each color at two
 * opposite corners of its rectangle.
 */
#include "engine/render/textures/TextureAtlas.h"

TEST_CASE("an atlas holds every texture in its own rectangle, shrunk where it must be") {
    std::array textures{Texture(16, 8), Texture(32, 32), Texture(4, 4)};
    const std::array<Color, 3> colors{{{1, 0, 0}, {0, 1, 0}, {0, 0, 1}}};
    std::vector<const Texture*> all;
    for (size_t i = 0; i < textures.size(); ++i) {
        textures[i].Fill(colors[i]);
        all.push_back(&textures[i]);
    }

    // At 1024 nothing shrinks, and 32x32 is too full, so the width becomes 64. At 32 and 20 one
    // halving makes the largest 16 wide.
    for (const auto& [maxSide, width, widthOfLargest] :
         {std::tuple{1024, 64, 32}, {32, 32, 16}, {20, 20, 16}}) {
        CAPTURE(maxSide);
        const auto atlas = TextureAtlas::Pack(all, maxSide);
        const Vec2 size(atlas.texture->Width(), atlas.texture->Height());
        CHECK(size.x == width);
        CHECK(atlas.rects[1].Size().x * size.x == widthOfLargest);
        for (size_t i = 0; i < colors.size(); ++i)
            for (const glm::ivec2 corner :
                 {atlas.rects[i].min * size + 0.5f, atlas.rects[i].max * size - 0.5f})
                CHECK(atlas.texture->GetPixel(corner.x, corner.y) == colors[i]);
    }
    // Three textures cannot share a single pixel, however small they get.
    CHECK_THROWS_AS(TextureAtlas::Pack(all, 1), std::invalid_argument);
}
