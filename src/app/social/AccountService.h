#pragma once

#include "app/social/SocialRecords.h"

#include <functional>
#include <optional>

/// Stands in for the account service of a phone, and answers at once: `The<AccountService>()`.
/// A desktop has neither the service nor an account.
class AccountService {
public:
    using OnDone = std::function<void(bool)>;

    bool installed = false;
    /// Who signing in would find.
    std::optional<UserData> account;

    // What it has been told.
    std::vector<SocialAchievement> achievements;
    std::vector<SocialScore> scores;
    std::vector<std::string> shownScreens;

    /// Throws `std::runtime_error` where the service is not installed.
    void Activate() const;
    /// Answers whether it worked, and if not, why.
    void Authenticate(const std::function<void(bool, const std::string& error)>& callback);
    /// Empty before signing in.
    UserData LocalUser() const { return signedIn ? account.value_or(UserData()) : UserData(); }

    void ReportProgress(const std::string& achievementID, double progress, const OnDone& callback);
    void ReportScore(int64_t score, const std::string& board, const OnDone& callback);
    std::vector<SocialScore> ScoresOf(const std::string& board) const;

private:
    bool signedIn = false;
};
