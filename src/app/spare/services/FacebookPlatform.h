#pragma once

#include "app/social/AccountPlatform.h"

/// The social network as a platform. It signs nobody in to the game, and never says so.
class FacebookPlatform : public AccountPlatform {
public:
    std::string Name() const override { return "facebook"; }
    void Authenticate(OnLogin, bool) override {}
    void GetUserProfiler(OnProfile) override {}
};
