#pragma once

#include <string>
#include <string_view>

namespace Utf8 {

/// The bytes of the well-formed letter that begins the text, or 0.
size_t LetterLength(std::string_view text);
/// Each byte that belongs to no valid sequence becomes U+FFFD.
std::u32string Decode(std::string_view text);
/// At most that many letters; none is cut in two.
std::string First(std::string_view text, size_t letters);

/// For the letters a to z and the Russian ones; all others stay as they are.
std::string ToUpper(std::string_view text);

} // namespace Utf8
