/*
 * Reads UTF-8 one letter at a time. ReadLetter judges the sequence at the front of the text and
 * reports length 0 if it is broken; the other functions build on it and then step over a single
 * byte, so they get to the end of any input.
 */
#include "platform/Utf8.h"

#include <algorithm>
#include <bit>

namespace {

constexpr char32_t replacement = 0xFFFD;

struct Letter {
    char32_t code = replacement;
    size_t length = 0;
};

/// Refuses overlong forms, surrogates and what lies beyond the last letter.
Letter ReadLetter(std::string_view text) {
    // The text must not be empty; the callers see to that.
    const auto lead = static_cast<unsigned char>(text.front());
    // The leading one bits give the length: none for ASCII, two to four for a longer letter. A
    // single one marks a byte that can only continue a letter.
    const size_t length = std::countl_one(lead);
    if (length == 0)
        return {lead, 1};
    if (length == 1 || length > 4 || text.size() < length)
        return {};

    // For Ё, the bytes D0 81, the mask is 1F and leaves 10; shifted by six bits and joined with 01
    // this gives U+0401.
    char32_t code = lead & (0x7F >> length);
    for (const char next : text.substr(1, length - 1)) {
        if ((next & 0xC0) != 0x80)
            return {};
        code = code << 6 | (next & 0x3F);
    }
    // The smallest code that needs each length. C0 80 would decode to 0, which is below 0x80, and
    // is refused.
    constexpr char32_t lowest[] = {0, 0, 0x80, 0x800, 0x10000};
    if (code < lowest[length] || code > 0x10FFFF || (code >= 0xD800 && code <= 0xDFFF))
        return {};
    return {code, length};
}

char32_t TakeLetter(std::string_view& text) {
    const auto letter = ReadLetter(text);
    text.remove_prefix(std::max<size_t>(letter.length, 1));
    return letter.code;
}

} // namespace

size_t Utf8::LetterLength(std::string_view text) {
    return text.empty() ? 0 : ReadLetter(text).length;
}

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

std::string Utf8::ToUpper(std::string_view text) {
    // Each small letter has as many bytes as its capital, so the same byte offset serves both
    // strings.
    constexpr std::string_view small = "abcdefghijklmnopqrstuvwxyzабвгдеёжзийклмнопрстуфхцчшщъыьэюя";
    constexpr std::string_view capital = "ABCDEFGHIJKLMNOPQRSTUVWXYZАБВГДЕЁЖЗИЙКЛМНОПРСТУФХЦЧШЩЪЫЬЭЮЯ";
    std::string upper;
    while (!text.empty()) {
        const size_t length = LetterLength(text);
        const auto letter = text.substr(0, std::max<size_t>(length, 1));
        // A broken byte is not looked up, since it could match half of a Russian letter.
        const size_t place = length > 0 ? small.find(letter) : small.npos;
        upper += place == small.npos ? letter : capital.substr(place, length);
        text.remove_prefix(letter.size());
    }
    return upper;
}
