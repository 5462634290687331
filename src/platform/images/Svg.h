#pragma once

#include "platform/graphics/Pixels.h"

#include <string_view>

namespace Svg {

/// The drawing at the largest size that fits the given one and keeps its shape, its colours multiplied by
/// their alpha so that they can be filtered. Throws `std::runtime_error` for what is no drawing.
Pixels Rasterize(std::string_view source, int width, int height);

} // namespace Svg
