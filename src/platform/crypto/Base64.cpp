/*
 * Leaves the letters to OpenSSL's block functions and adds what they need around them: sizes,
 * white space and padding.
 */
#include "platform/crypto/Base64.h"

#include <openssl/evp.h>

#include "platform/crypto/Bytes.h"

std::string Base64::Encode(std::string_view bytes) {
    // Three bytes, or what is left of them, make four letters: 4 bytes give (4 + 2) / 3 * 4 = 8.
    std::string text((bytes.size() + 2) / 3 * 4, '\0');
    EVP_EncodeBlock(Bytes(text), Bytes(bytes), int(bytes.size()));
    return text;
}

std::optional<std::string> Base64::Decode(std::string_view text) {
    std::string letters(text);
    std::erase_if(letters,
                  [](char letter) { return std::string_view(" \t\r\n").find(letter) != std::string::npos; });
    const size_t padding = letters.ends_with("==") ? 2 : letters.ends_with('=');
    if (letters.size() % 4 != 0 || letters.find('=') < letters.size() - padding)
        return std::nullopt;
    std::string bytes(letters.size() / 4 * 3, '\0');
    if (EVP_DecodeBlock(Bytes(bytes), Bytes(letters), int(letters.size())) != int(bytes.size()))
        return std::nullopt;
    // OpenSSL counts padding as zero bytes: "Zg==" gives three, of which one is real.
    bytes.resize(bytes.size() - padding);
    return bytes;
}
