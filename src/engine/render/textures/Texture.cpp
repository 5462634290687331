/*
 * Holds a picture as bytes in memory and as a texture on the graphics card, and brings the second
 * up to date when it is asked for. Writing a pixel merely raises `changed`, and the next `OnCard`
 * uploads the whole picture. `CopyFrom` lowers the flag again, so that the drawn picture is shown
 * until code writes the next pixel.
 */
#include "engine/render/textures/Texture.h"

#include "engine/models/Dyes.h"

#include <cstring>

Pixels& Texture::InMemory() const {
    if (pixels.bytes.empty())
        pixels = Pixels(size.x, size.y);
    return pixels;
}

void Texture::SetPixel(int x, int y, Color color) {
    if (x < 0 || y < 0 || x >= Width() || y >= Height())
        return;
    const PackedColor packed = Pack(color);
    std::memcpy(InMemory().At(x, y), &packed, sizeof packed);
    changed = true;
}

Color Texture::GetPixel(int x, int y) const {
    const uint8_t* pixel = InMemory().At(std::clamp(x, 0, Width() - 1), std::clamp(y, 0, Height() - 1));
    return {pixel[0] / 255.f, pixel[1] / 255.f, pixel[2] / 255.f, pixel[3] / 255.f};
}

void Texture::Fill(Color color) {
    for (int y = 0; y < Height(); ++y)
        for (int x = 0; x < Width(); ++x)
            SetPixel(x, y, color);
}

Pixels Texture::Premultiplied() const {
    Pixels result = InMemory();
    auto& bytes = result.bytes;
    // A picture that came in multiplied is copied as it is. Otherwise a part of 200 at alpha 128
    // becomes 200 * 128 / 255 = 100.
    for (size_t pixel = 0; pixel < bytes.size() && !premultiplied; pixel += 4)
        for (size_t part = pixel; part < pixel + 3; ++part)
            bytes[part] = uint8_t(bytes[part] * bytes[pixel + 3] / 255);
    return result;
}

const Gpu::Texture& Texture::OnCard(Graphics& graphics) const {
    if (!std::exchange(changed, false))
        return written ? *written : drawn->Content();
    if (!written)
        written = graphics.MakeTexture({.width = Width(), .height = Height(), .repeat = repeat});
    written->Write({0, 0, Width(), Height()}, Premultiplied().bytes.data());
    if (mipmaps)
        written->MakeMipmaps();
    return *written;
}

void Texture::CopyFrom(Graphics& graphics, Gpu::Target& picture) {
    if (!drawn)
        drawn = graphics.MakeTarget({Width(), Height()});
    graphics.Copy(picture, drawn.get(), drawn->Whole());
    if (mipmaps)
        drawn->Content().MakeMipmaps();
    // `OnCard` prefers `written`, so it has to go for the drawn picture to show.
    written.reset();
    changed = false;
}
