/*
 * Converts between raw bytes and hexadecimal text, two digits for each byte, and throws
 * `PackError` for text that does not divide into such pairs.
 */
#include "naval/combat/packing/Packer.h"

#include <charconv>

#include <fmt/format.h>

namespace Tessaron::Packer {

std::string ByteArrayToString(std::string_view bytes) {
    std::string text;
    for (const unsigned char byte : bytes)
        fmt::format_to(std::back_inserter(text), "{:02X}", byte);
    return text;
}

Wire::Bytes StringToByte(std::string_view text) {
    if (text.size() % 2 != 0)
        throw PackError(fmt::format("a hexadecimal text cannot have the odd length {}", text.size()));
    Wire::Bytes bytes;
    for (size_t at = 0; at < text.size(); at += 2) {
        const char* pair = text.data() + at;
        unsigned char byte = 0;
        // `from_chars` takes no sign for an unsigned type and stops at the first foreign
        // character, so "1G" ends after one digit and "-0" before the first.
        if (std::from_chars(pair, pair + 2, byte, 16).ptr != pair + 2)
            throw PackError(fmt::format("the text is not hexadecimal at position {}", at));
        bytes.push_back(static_cast<char>(byte));
    }
    return bytes;
}

} // namespace Tessaron::Packer
