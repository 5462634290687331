#include "platform/graphics/Pixels.h"

#include <SDL_image.h>

#include <algorithm>
#include <memory>
#include <stdexcept>

void Pixels::FlipRows() {
    for (int y = 0; y < height / 2; ++y)
        std::swap_ranges(At(0, y), At(0, y) + width * 4, At(0, height - 1 - y));
}

void Pixels::WritePng(const std::filesystem::path& file) const {
    std::unique_ptr<SDL_Surface, decltype(&SDL_FreeSurface)> surface(
        SDL_CreateRGBSurfaceWithFormatFrom(const_cast<uint8_t*>(bytes.data()), width, height, 32, width * 4,
                                           SDL_PIXELFORMAT_RGBA32),
        SDL_FreeSurface);
    if (!surface || IMG_SavePNG(surface.get(), file.c_str()) != 0)
        throw std::runtime_error("Cannot write " + file.string() + ": " + SDL_GetError());
}
