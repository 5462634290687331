#pragma once

#include "app/records/AuthorizationInfo.h"
#include "app/social/IConnect.h"
#include "app/social/SocialRecords.h"
#include "foundation/basics/NotImplemented.h"

#include <memory>
#include <optional>

/// Where the player signs in, and where achievements and scores go. A platform may call back inside the call
/// or never; what it does not offer throws `NotImplemented`.
class ISocialPlatformExt {
public:
    template <class... A> using Callback = std::function<void(A...)>;
    using OnLogin = Callback<const std::optional<AuthorizationInfo>&>;
    using OnProfile = Callback<const std::optional<UserData>&>;

    virtual ~ISocialPlatformExt() = default;

    virtual std::string Name() const = 0;
    /// Answers nothing on failure.
    virtual void Authenticate(OnLogin callback, bool silent) = 0;
    virtual void GetUserProfiler(OnProfile callback) = 0;

    virtual std::optional<UserData> localUser() const { return std::nullopt; }
    virtual const IConnect* Connect() const { return nullptr; }

    virtual void AuthenticateUser(Callback<bool>) { throw NotImplemented("AuthenticateUser"); }
    virtual void AuthenticateUserWithText(Callback<bool, const std::string&>) {
        throw NotImplemented("AuthenticateUserWithText");
    }

    virtual void ReportProgress(const std::string& /*achievementID*/, double /*progress*/, Callback<bool>) {
        throw NotImplemented("ReportProgress");
    }
    virtual void ReportScore(int64_t /*score*/, const std::string& /*board*/, Callback<bool>) {
        throw NotImplemented("ReportScore");
    }
    virtual std::shared_ptr<SocialLeaderboard> CreateLeaderboard() {
        throw NotImplemented("CreateLeaderboard");
    }
    virtual void ShowAchievementsUI() { throw NotImplemented("ShowAchievementsUI"); }
    virtual void ShowLeaderboardUI() { throw NotImplemented("ShowLeaderboardUI"); }

    virtual void LoadAchievements(Callback<const std::vector<SocialAchievement>&>) {
        throw NotImplemented("LoadAchievements");
    }
    virtual void LoadAchievementDescriptions(Callback<const std::vector<std::string>&>) {
        throw NotImplemented("LoadAchievementDescriptions");
    }
    virtual SocialAchievement CreateAchievement() { throw NotImplemented("CreateAchievement"); }
    virtual void LoadScores(const std::string& /*board*/, Callback<const std::vector<SocialScore>&>) {
        throw NotImplemented("LoadScores");
    }
    virtual void LoadScores(SocialLeaderboard&, Callback<bool>) { throw NotImplemented("LoadScores"); }
    virtual bool GetLoading(const SocialLeaderboard&) { throw NotImplemented("GetLoading"); }
    virtual void LoadUsers(const std::vector<std::string>& /*ids*/, Callback<const std::vector<UserData>&>) {
        throw NotImplemented("LoadUsers");
    }
    virtual void LoadFriends(Callback<bool>) { throw NotImplemented("LoadFriends"); }
    virtual void BuyGoldMoney(int /*package*/, Callback<int> /*onSuccess*/, Callback<> /*onCancel*/) {
        throw NotImplemented("BuyGoldMoney");
    }

protected:
    /// The name that the player has chosen in the game goes before that of the account.
    static UserData WithChosenName(UserData user);
};
