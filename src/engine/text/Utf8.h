#pragma once

#include <string>
#include <string_view>

namespace Utf8 {

/// Each byte that belongs to no valid sequence becomes U+FFFD.
std::u32string Decode(std::string_view text);

} // namespace Utf8
