/*
 * Declares the platform that works without a network account. Whoever creates it supplies the
 * user, and it owns the adapter that `Connect()` hands out.
 */
#pragma once

#include "app/social/ISocialPlatformExt.h"
#include "engine/core/Tracked.h"

/// The player without an outside account. Reports go to the console and are never answered.
class LocalPlatform : public Tracked, public ISocialPlatformExt {
public:
    explicit LocalPlatform(std::optional<UserData> user);

    std::string Name() const override { return "local"; }
    void Authenticate(OnLogin callback, bool silent) override;
    void GetUserProfiler(OnProfile callback) override;

    // Stays empty for a platform made without a user, even after `GetUserProfiler` has answered
    // with a made-up one.
    std::optional<UserData> localUser() const override { return user; }
    // Points into this object and is valid only as long as it lives.
    const IConnect* Connect() const override { return &adapter; }
    void AuthenticateUser(Callback<bool> callback) override { callback(true); }
    void ReportProgress(const std::string& achievementID, double progress, Callback<bool> callback) override;
    void ReportScore(int64_t score, const std::string& board, Callback<bool> callback) override;

private:
    std::optional<UserData> user;
    LocalAdapter adapter;
};
