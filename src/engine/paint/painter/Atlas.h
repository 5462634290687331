#pragma once

#include "platform/graphics/Graphics.h"

#include <memory>
#include <optional>
#include <vector>

/// One square texture that many small pictures share, put on shelves as they come.
class Atlas {
public:
    Atlas(Graphics& graphics, Gpu::Format format);

    /// Where the picture went; none when there is no room for it.
    std::optional<Gpu::Area> Add(int width, int height, const uint8_t* pixels);
    /// Gives all room free, and more of it while that may be: earlier places mean nothing after this.
    void Renew();
    float Side() const { return float(side); }
    const Gpu::Texture& Content() const { return *texture; }

private:
    std::optional<Gpu::Area> FindRoom(int width, int height);

    Graphics& graphics;
    Gpu::Format format;
    int side = 1024;
    std::unique_ptr<Gpu::Texture> texture;
    std::vector<Gpu::Area> shelves; ///< The taken part of each.
};
