/*
 * Answers requests inside the call and keeps reports in memory. `Authenticate` sets the flag that
 * both report methods read, so it has to succeed before a report is kept.
 */
#include "app/social/AccountService.h"

#include <stdexcept>

void AccountService::Activate() const {
    if (!installed)
        throw std::runtime_error("This device has no game services");
}

void AccountService::Authenticate(const std::function<void(bool, const std::string&)>& callback) {
    // Decided anew on each call: if the account has been removed since, signing in again signs the
    // player out.
    signedIn = account.has_value();
    callback(signedIn, signedIn ? "" : "There is no account on this device");
}

void AccountService::ReportProgress(const std::string& achievementID, double progress,
                                    const OnDone& callback) {
    // Signed out, the report is dropped and the callback, if there is one, gets false.
    if (signedIn)
        achievements.push_back({achievementID, progress});
    if (callback)
        callback(signedIn);
}

void AccountService::ReportScore(int64_t score, const std::string& board, const OnDone& callback) {
    if (signedIn)
        scores.push_back({board, score});
    if (callback)
        callback(signedIn);
}

std::vector<SocialScore> AccountService::ScoresOf(const std::string& board) const {
    // Filters a copy, so the stored scores stay whole and the result keeps their order.
    auto found = scores;
    std::erase_if(found, [&](const SocialScore& score) { return score.board != board; });
    return found;
}
