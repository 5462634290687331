/*
 * Routes both ways of authenticating a user through the shared account service. The plain form
 * calls the one with text and drops the text, so a subclass that overrides the latter changes
 * both.
 */
#pragma once

#include "app/social/AccountService.h"
#include "app/social/ISocialPlatformExt.h"
#include "engine/core/Globals.h"

/// What the platforms with an outside account share.
class AccountPlatform : public Tracked, public ISocialPlatformExt {
public:
    void AuthenticateUser(Callback<bool> callback) override {
        AuthenticateUserWithText([callback](bool success, const std::string&) { callback(success); });
    }
    void AuthenticateUserWithText(Callback<bool, const std::string&> callback) override {
        // The service's error is not passed on; the caller gets an empty text even on failure.
        Service().Authenticate([callback](bool success, const std::string&) { callback(success, ""); });
    }

protected:
    static AccountService& Service() { return The<AccountService>(); }
};
