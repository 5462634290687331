#pragma once

#include "app/social/AccountPlatform.h"

/// The game centre. It logs how its reports end, and does not tell the caller.
class GameCenterPlatform : public AccountPlatform {
public:
    std::string leaderboardName = "Best Players";
    std::string leaderboardID;

    GameCenterPlatform();

    /// The last one that any of these platforms has created.
    static std::shared_ptr<SocialLeaderboard>& m_Leaderboard();

    std::string Name() const override { return "gamecenter"; }
    void Authenticate(OnLogin callback, bool silent) override;
    void GetUserProfiler(OnProfile callback) override;

    std::optional<UserData> localUser() const override { return Service().LocalUser(); }
    /// The text is the user's id.
    void AuthenticateUserWithText(Callback<bool, const std::string&> callback) override;
    void ReportProgress(const std::string& achievementID, double progress, Callback<bool> callback) override;
    void ReportScore(int64_t score, const std::string& board, Callback<bool> callback) override;
    std::shared_ptr<SocialLeaderboard> CreateLeaderboard() override;
    void ShowAchievementsUI() override { Service().shownScreens.push_back("achievements"); }
    void ShowLeaderboardUI() override { Service().shownScreens.push_back("leaderboard"); }

private:
    void LookAround();
};
