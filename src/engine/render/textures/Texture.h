#pragma once

#include "engine/core/Color.h"
#include "platform/graphics/Graphics.h"

/// A picture that materials, sprites and the user interface can show. Code writes it pixel by pixel, or a
/// camera draws into it.
class Texture {
public:
    /// Wholly transparent.
    Texture(int width, int height) : size(width, height) {}
    explicit Texture(Pixels premultiplied)
        : size(premultiplied.width, premultiplied.height), pixels(std::move(premultiplied)),
          premultiplied(true) {}

    int Width() const { return size.x; }
    int Height() const { return size.y; }
    /// Row 0 is the top one. Outside the texture nothing is written, and the nearest pixel is read.
    void SetPixel(int x, int y, Color color);
    Color GetPixel(int x, int y) const;
    void Fill(Color color);
    /// What code or a file gave it, multiplied by its alpha; not what a camera drew.
    Pixels Premultiplied() const;

    /// As it is now, multiplied by its alpha; uv 0,0 is the upper left.
    const Gpu::Texture& OnCard(Graphics& graphics) const;
    /// Takes over a drawn picture of its own size, whose top row was drawn as row 0.
    void CopyFrom(Graphics& graphics, Gpu::Target& picture);

    bool repeat = false;
    bool mipmaps = true; ///< Only what is never shown much smaller does without.

private:
    /// Only what code writes or reads takes room here, not what a camera draws.
    Pixels& InMemory() const;

    glm::ivec2 size;
    mutable Pixels pixels;
    bool premultiplied = false;
    mutable bool changed = true;
    mutable std::unique_ptr<Gpu::Texture> written;
    std::unique_ptr<Gpu::Target> drawn;
};
