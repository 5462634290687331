/*
 * Draws an SVG text through SDL_image and copies the surface row by row into `Pixels`, multiplying
 * colours by alpha on the way.
 */
#include "platform/images/Svg.h"

#include <memory>
#include <stdexcept>

#include <SDL_image.h>

Pixels Svg::Rasterize(std::string_view source, int width, int height) {
    const std::unique_ptr<SDL_RWops, decltype(&SDL_RWclose)> stream(
        SDL_RWFromConstMem(source.data(), int(source.size())), SDL_RWclose);
    const std::unique_ptr<SDL_Surface, decltype(&SDL_FreeSurface)> surface(
        stream ? IMG_LoadSizedSVG_RW(stream.get(), width, height) : nullptr, SDL_FreeSurface);
    if (!surface)
        throw std::runtime_error("expected an SVG drawing with a width and a height");

    Pixels pixels(surface->w, surface->h);
    for (int y = 0; y < pixels.height; ++y) {
        const uint8_t* from = static_cast<const uint8_t*>(surface->pixels) + y * surface->pitch;
        uint8_t* to = pixels.At(0, y);
        // `i | 3` is the alpha byte of the same pixel, and 127 makes the division round: colour
        // 200 at alpha 128 gives 25727 / 255 = 100.
        for (int i = 0; i < pixels.width * 4; ++i)
            to[i] = i % 4 == 3 ? from[i] : uint8_t((from[i] * from[i | 3] + 127) / 255);
    }
    return pixels;
}
