#pragma once

#include <string>

/// The login that a sign-in platform hands over. It is never stored.
struct AuthorizationInfo {
    std::string authPlatform;
    std::string login;
    std::string password;
};
