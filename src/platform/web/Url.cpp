#include "platform/web/Url.h"

#include <cctype>
#include <charconv>

#include <fmt/format.h>
#include <strings.h>

namespace {

bool IsSecure(std::string_view address) {
    constexpr std::string_view secure = "https:";
    return address.size() >= secure.size() && strncasecmp(address.data(), secure.data(), secure.size()) == 0;
}

/// Login, host and port, as they are written.
std::string_view ServerOf(std::string_view address) {
    if (const size_t scheme = address.find("://"); scheme != address.npos)
        address.remove_prefix(scheme + 3);
    return address.substr(0, address.find_first_of("/?#"));
}

} // namespace

bool Url::IsWeb(std::string_view address) {
    return address.starts_with("http://") || address.starts_with("https://");
}

std::string Url::Escape(std::string_view text) {
    std::string escaped;
    for (unsigned char letter : text) {
        if ((letter < 128 && std::isalnum(letter)) ||
            std::string_view("-._~").find(char(letter)) != text.npos)
            escaped += char(letter);
        else
            escaped += fmt::format("%{:02X}", letter);
    }
    return escaped;
}

std::string Url::Unescape(std::string_view text) {
    std::string plain;
    for (size_t at = 0; at < text.size(); ++at) {
        const char* digits = text.data() + at + 1;
        unsigned char byte = 0;
        if (text[at] == '%' && at + 2 < text.size() &&
            std::from_chars(digits, digits + 2, byte, 16).ptr == digits + 2) {
            plain += char(byte);
            at += 2;
        } else {
            plain += text[at] == '+' ? ' ' : text[at];
        }
    }
    return plain;
}

std::string Url::Form(const Pairs& pairs) {
    std::string form;
    for (const auto& [name, value] : pairs)
        form += (form.empty() ? "" : "&") + Escape(name) + "=" + Escape(value);
    return form;
}

std::string Url::WithQuery(std::string_view address, const Pairs& pairs) {
    const bool isOpen = pairs.empty() || address.ends_with('?') || address.ends_with('&');
    const char* joint = isOpen ? "" : address.find('?') == address.npos ? "?" : "&";
    return std::string(address) + joint + Form(pairs);
}

std::string Url::ForLog(std::string_view address) {
    std::string shown(address.substr(0, address.find_first_of("?#")));
    const size_t scheme = shown.find("://");
    const size_t host = scheme == shown.npos ? 0 : scheme + 3;
    if (const size_t login = shown.rfind('@', shown.find('/', host)); login != shown.npos && login >= host)
        shown.erase(host, login + 1 - host);
    return shown;
}

bool Url::MayFollow(std::string_view from, std::string_view to, bool withBody) {
    return (IsSecure(to) || !IsSecure(from)) && (!withBody || ServerOf(from) == ServerOf(to));
}
