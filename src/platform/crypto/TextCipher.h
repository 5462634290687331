#pragma once

#include <stdexcept>
#include <string>
#include <string_view>

struct CipherError : std::runtime_error {
    using std::runtime_error::runtime_error;
};

/// The cipher of save files: AES-256-CBC with PKCS7 padding and a vector of zeros, as Base64.
/// The key is filled with blanks or cut to 32 bytes. It discourages editing; it keeps no real secret.
namespace TextCipher {

std::string Encrypt(std::string_view plain, std::string_view key);
/// Throws `CipherError` for a text that is not Base64 or does not decrypt.
std::string Decrypt(std::string_view encrypted, std::string_view key);

} // namespace TextCipher
