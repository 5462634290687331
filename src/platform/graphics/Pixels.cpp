/*
 * Flips a picture in place and saves it as a PNG, turning a failure to open, encode or flush into
 * an exception that names the file.
 */
#include "platform/graphics/Pixels.h"

#include <SDL_image.h>

#include <algorithm>
#include <cerrno>
#include <cstdio>
#include <cstring>
#include <memory>
#include <stdexcept>

void Pixels::FlipRows() {
    // An odd middle row stays put: of 5 rows, 0 swaps with 4 and 1 with 3.
    for (int y = 0; y < height / 2; ++y)
        std::swap_ranges(At(0, y), At(0, y) + width * 4, At(0, height - 1 - y));
}

void Pixels::WritePng(const std::filesystem::path& file) const {
    std::unique_ptr<SDL_Surface, decltype(&SDL_FreeSurface)> surface(
        SDL_CreateRGBSurfaceWithFormatFrom(const_cast<uint8_t*>(bytes.data()), width, height, 32, width * 4,
                                           SDL_PIXELFORMAT_RGBA32),
        SDL_FreeSurface);
    const auto fail = [&](const char* reason) {
        throw std::runtime_error("Cannot write " + file.string() + ": " + reason);
    };
    // The stream is our own, because the encoder does not notice a write that failed.
    const auto closeFile = [](FILE* open) { std::fclose(open); };
    const std::unique_ptr<FILE, decltype(closeFile)> stream(std::fopen(file.c_str(), "wb"));
    if (!stream)
        fail(std::strerror(errno));
    // SDL_FALSE keeps the FILE open when the encoder closes its SDL wrapper, as it is still needed
    // below.
    if (!surface || IMG_SavePNG_RW(surface.get(), SDL_RWFromFP(stream.get(), SDL_FALSE), 1) != 0)
        fail(SDL_GetError());
    // Small files may sit in the buffer until now, so a full disk can first show here.
    if (std::fflush(stream.get()) != 0 || std::ferror(stream.get()))
        fail(std::strerror(errno));
}
