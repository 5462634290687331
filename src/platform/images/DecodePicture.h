#pragma once

#include <optional>
#include <string_view>

#include "platform/graphics/Pixels.h"

/// The picture in the bytes of a PNG, JPEG or GIF file; nothing for anything else.
std::optional<Pixels> DecodePicture(std::string_view file);
