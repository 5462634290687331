/*
 * Turns UTF-8 into code points, one letter at a time from the front of a shrinking view, which is
 * also how a prefix of whole letters is measured.
 */
#include "engine/text/Utf8.h"

#include <bit>

namespace {

constexpr char32_t replacement = 0xFFFD;

char32_t TakeLetter(std::string_view& text) {
    const auto lead = static_cast<unsigned char>(text.front());
    const size_t length = std::countl_one(lead);
    // Taken before the checks: a broken sequence costs one byte, and callers always move on.
    text.remove_prefix(1);
    if (length == 0)
        return lead;
    if (length == 1 || length > 4 || text.size() < length - 1)
        return replacement;

    // For D0 B6, 0x10 is left of the lead; 0x10 << 6 | 0x36 gives U+0436.
    char32_t letter = lead & (0x7F >> length);
    for (const char next : text.substr(0, length - 1)) {
        if ((next & 0xC0) != 0x80)
            return replacement;
        letter = letter << 6 | (next & 0x3F);
    }
    text.remove_prefix(length - 1);
    return letter;
}

} // namespace

std::u32string Utf8::Decode(std::string_view text) {
    std::u32string letters;
    letters.reserve(text.size());
    while (!text.empty())
        letters += TakeLetter(text);
    return letters;
}

std::string Utf8::First(std::string_view text, size_t letters) {
    auto rest = text;
    for (; letters > 0 && !rest.empty(); --letters)
        TakeLetter(rest);
    return std::string(text.substr(0, text.size() - rest.size()));
}
