/*
 * Encrypting runs the cipher and then writes Base64; decrypting reads Base64 and then runs the
 * cipher the other way. Both share one function that differs only in a flag, and failures on the
 * way reach the caller as `CipherError`.
 */
#include "platform/crypto/TextCipher.h"

#include <memory>

#include <openssl/err.h>
#include <openssl/evp.h>

#include "platform/crypto/Base64.h"
#include "platform/crypto/Bytes.h"

namespace {

// The values matter: OpenSSL takes 0 for decrypting and 1 for encrypting.
enum Direction { Decrypting, Encrypting };

std::string Run(Direction direction, std::string_view input, std::string key) {
    constexpr size_t blockSize = 16;
    const unsigned char zeros[blockSize] = {};
    // The cipher reads 32 bytes whatever the string holds, so a shorter key would be read past its
    // end.
    key.resize(32, ' ');
    const std::unique_ptr<EVP_CIPHER_CTX, void (*)(EVP_CIPHER_CTX*)> context(EVP_CIPHER_CTX_new(),
                                                                             EVP_CIPHER_CTX_free);
    // Padding adds 1 to 16 bytes: 33 become 48, and 32 become 48 as well.
    std::string output(input.size() + blockSize, '\0');
    int body = 0, tail = 0;
    // The calls depend on each other in this order. When decrypting, the last one checks the
    // padding, and that is where a wrong key normally shows.
    if (!context ||
        !EVP_CipherInit_ex(context.get(), EVP_aes_256_cbc(), nullptr, Bytes(key), zeros, direction) ||
        !EVP_CipherUpdate(context.get(), Bytes(output), &body, Bytes(input), int(input.size())) ||
        !EVP_CipherFinal_ex(context.get(), Bytes(output) + body, &tail)) {
        // OpenSSL queues its errors for each thread; left there, they could be taken for those of
        // a later call.
        ERR_clear_error();
        throw CipherError(direction == Encrypting ? "the cipher failed" : "the text does not decrypt");
    }
    output.resize(size_t(body + tail));
    return output;
}

} // namespace

std::string TextCipher::Encrypt(std::string_view plain, std::string_view key) {
    return Base64::Encode(Run(Encrypting, plain, std::string(key)));
}

std::string TextCipher::Decrypt(std::string_view encrypted, std::string_view key) {
    const auto bytes = Base64::Decode(encrypted);
    if (!bytes)
        throw CipherError("the text is not Base64");
    return Run(Decrypting, *bytes, std::string(key));
}
