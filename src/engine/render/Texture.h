#pragma once

#include "engine/core/Color.h"
#include "platform/graphics/Graphics.h"

/// A picture that materials, sprites and the user interface can show. Code writes it pixel by pixel, or a
/// camera draws into it.
class Texture {
public:
    /// Wholly transparent.
    Texture(int width, int height) : pixels(width, height) {}
    explicit Texture(Pixels premultiplied) : pixels(std::move(premultiplied)), premultiplied(true) {}

    int Width() const { return pixels.width; }
    int Height() const { return pixels.height; }
    /// Row 0 is the top one. Outside the texture nothing is written, and the nearest pixel is read.
    void SetPixel(int x, int y, Color color);
    Color GetPixel(int x, int y) const;
    void Fill(Color color);

    /// As it is now, with mipmaps and multiplied by its alpha; uv 0,0 is the upper left.
    const Gpu::Texture& OnCard(Graphics& graphics) const;
    /// Takes over a drawn picture of its own size, whose top row was drawn as row 0.
    void CopyFrom(Graphics& graphics, Gpu::Target& picture);

    bool repeat = false;

private:
    Pixels pixels;
    bool premultiplied = false;
    mutable bool changed = true;
    mutable std::unique_ptr<Gpu::Texture> written;
    std::unique_ptr<Gpu::Target> drawn;
};
