#pragma once

#include <optional>
#include <string>
#include <string_view>

/// Bytes as text, in the standard alphabet with padding.
namespace Base64 {

std::string Encode(std::string_view bytes);
/// White space is passed over. Nothing for a text that is not Base64.
std::optional<std::string> Decode(std::string_view text);

} // namespace Base64
