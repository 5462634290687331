/*
 * Decodes PNG, JPEG or GIF bytes into RGBA pixels, and answers nullopt for other or broken data.
 */
#include "platform/images/DecodePicture.h"

#include <cstring>
#include <memory>

#include <SDL_image.h>

std::optional<Pixels> DecodePicture(std::string_view file) {
    using Surface = std::unique_ptr<SDL_Surface, decltype(&SDL_FreeSurface)>;
    // SDL_image would try further formats, so the leading bytes are checked first.
    if (!file.starts_with("\x89PNG") && !file.starts_with("\xFF\xD8") && !file.starts_with("GIF8"))
        return std::nullopt;
    const Surface loaded(IMG_Load_RW(SDL_RWFromConstMem(file.data(), int(file.size())), 1), SDL_FreeSurface);
    const Surface plain(loaded ? SDL_ConvertSurfaceFormat(loaded.get(), SDL_PIXELFORMAT_RGBA32, 0) : nullptr,
                        SDL_FreeSurface);
    if (!plain)
        return std::nullopt;
    Pixels picture(plain->w, plain->h);
    // SDL may pad its rows, making pitch larger than width times 4, so rows are copied singly.
    for (int y = 0; y < picture.height; ++y)
        std::memcpy(picture.At(0, y), static_cast<const char*>(plain->pixels) + y * plain->pitch,
                    size_t(picture.width) * 4);
    return picture;
}
