#pragma once

#include "app/social/AccountPlatform.h"

/// The game services: sign-in, achievements that are either locked or not, and leaderboards.
class GoogleGamePlatform : public AccountPlatform {
public:
    std::string Name() const override { return "googlegame"; }
    void Authenticate(OnLogin callback, bool silent) override;
    void GetUserProfiler(OnProfile callback) override;

    std::optional<UserData> localUser() const override;
    /// A progress of 1 or more unlocks; anything less is neither reported nor answered.
    void ReportProgress(const std::string& achievementID, double progress, Callback<bool> callback) override;
    void ReportScore(int64_t score, const std::string& board, Callback<bool> callback) override;
    void ShowAchievementsUI() override { Service().shownScreens.push_back("achievements"); }
    void ShowLeaderboardUI() override { Service().shownScreens.push_back("leaderboard"); }

private:
    bool hasUser = false;
};
