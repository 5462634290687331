/*
 * Pins the cipher to a stored text, so that a change of key filling, padding or vector shows up as
 * a failure, and checks the edges of Base64 and the fixed digits of a GUID.
 */
#include "platform/crypto/TextCipher.h"

#include <doctest/doctest.h>

#include "platform/crypto/Base64.h"
#include "platform/crypto/Guid.h"

TEST_CASE("the cipher writes what the openssl command writes, and refuses what is damaged") {
    const std::string plain = R"({"Name":"Åsa","MoneyPoint":1200})";
    const std::string stored = "RUpfcQAjjZNVpqLUE7TV+HInl9+dUddA31tsCvaZGcYPZgy7Ro3Dtux35MdsEznl";
    CHECK(TextCipher::Encrypt(plain, "barn owl") == stored);
    CHECK(TextCipher::Decrypt(stored + "\n", "barn owl") == plain);
    CHECK_THROWS_AS(TextCipher::Decrypt(stored, "tawny owl"), CipherError);
    // The empty text holds no block at all, 40 letters make 30 bytes and so no whole number of
    // blocks, and the plain text is not Base64.
    for (const std::string& damaged : {std::string(), stored.substr(0, 40), plain})
        CHECK_THROWS_AS(TextCipher::Decrypt(damaged, "barn owl"), CipherError);
}

TEST_CASE("Base64 pads, and refuses what is not its own") {
    for (auto [bytes, text] : {std::pair{"", ""}, {"f", "Zg=="}, {"fo", "Zm8="}, {"\xFB\xFF\xFE", "+//+"}}) {
        CHECK(Base64::Encode(bytes) == text);
        CHECK(Base64::Decode(text) == bytes);
    }
    // Padding is missing, too long, or in the middle; the last text has a letter outside the
    // alphabet.
    for (auto text : {"Zg", "Z===", "Zg==Zg==", "Zm!v"})
        CHECK_MESSAGE(!Base64::Decode(text), text);
}

TEST_CASE("a GUID carries the marks of a random one") {
    // The highest answers turn `x` into f, but `y` into 8 + 3, which is b.
    CHECK(NewGuid([](int bound) { return bound - 1; }) == "ffffffff-ffff-4fff-bfff-ffffffffffff");
}
