/*
 * Packs pictures from left to right on shelves, opening a new one below the last when none of the
 * right height has room. Places are not freed singly: when Add answers none, the caller draws what
 * still uses the texture, calls Renew and adds again.
 */
#include "engine/paint/painter/Atlas.h"

#include <algorithm>

namespace {

constexpr int largestSide = 2048;

} // namespace

Atlas::Atlas(Graphics& graphics, Gpu::Format format)
    : graphics(graphics), format(format), texture(graphics.MakeTexture({side, side, format})) {}

void Atlas::Renew() {
    shelves.clear();
    // At the largest side the texture stays and its places are given out anew.
    if (side == largestSide)
        return;
    side *= 2;
    texture = graphics.MakeTexture({side, side, format});
}

std::optional<Gpu::Area> Atlas::Add(int width, int height, const uint8_t* pixels) {
    // An empty rim keeps the neighbours out of the filter.
    const auto room = FindRoom(width + 2, height + 2);
    if (!room)
        return std::nullopt;
    const size_t bytesPerPixel = format == Gpu::Format::Red ? 1 : 4;
    // Starts as zeros, so the rim also wipes what an earlier picture left there.
    std::vector<uint8_t> framed(room->width * room->height * bytesPerPixel);
    for (int y = 0; y < height; ++y)
        std::copy_n(pixels + y * width * bytesPerPixel, width * bytesPerPixel,
                    &framed[((y + 1) * room->width + 1) * bytesPerPixel]);
    texture->Write(*room, framed.data());
    return Gpu::Area{room->x + 1, room->y + 1, width, height};
}

std::optional<Gpu::Area> Atlas::FindRoom(int width, int height) {
    // Rounded up to 16 so that similar heights share a shelf: 33 and 48 both give 48.
    const int shelfHeight = (height + 15) / 16 * 16;
    auto shelf = std::ranges::find_if(shelves, [&](const Gpu::Area& taken) {
        return taken.height == shelfHeight && taken.width + width <= side;
    });
    if (shelf == shelves.end()) {
        const int top = shelves.empty() ? 0 : shelves.back().y + shelves.back().height;
        if (top + shelfHeight > side || width > side)
            return std::nullopt;
        shelf = shelves.insert(shelves.end(), {0, top, 0, shelfHeight});
    }
    shelf->width += width;
    return Gpu::Area{shelf->width - width, shelf->y, width, height};
}
