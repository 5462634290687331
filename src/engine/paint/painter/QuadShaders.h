#pragma once

#include "engine/paint/painter/Quad.h"
#include "platform/graphics/Graphics.h"

#include <memory>
#include <span>

namespace QuadShaders {

/// It takes the size of the picture in the uniform "screen", and gives colours multiplied by their alpha.
std::unique_ptr<Gpu::Program> Make(Graphics& graphics, QuadKind kind);
std::span<const Gpu::Attribute> Attributes();

} // namespace QuadShaders
